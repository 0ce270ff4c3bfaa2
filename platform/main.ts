import { parseArgs } from 'node:util';
import { serveClient, strictPolicy } from './client';
import { createServer } from './server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '3000' },
    /** The folder of a built client, to serve it too. */
    client: { type: 'string' },
    'client-port': { type: 'string', default: '4300' },
    /** `--no-policy` for the showcase, which shows itself in a frame and makes its own documents. */
    policy: { type: 'boolean', default: true },
  },
  allowNegative: true,
});

const port = Number(values.port);
const clientUrl = values.client ? `http://localhost:${values['client-port']}` : undefined;
await createServer(port, clientUrl).listen({ host: 'localhost', port });
if (values.client) {
  await serveClient(
    values.client,
    Number(values['client-port']),
    values.policy ? strictPolicy(port) : undefined,
  );
}
