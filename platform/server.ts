/*
 * Answers the HTTP and WebSocket traffic of all companies in one Fastify server. A hook first
 * finds the company by host name or path and plays any fault set for the request; then `answer`
 * checks the sign-in and runs the route of an area, and `send` turns its result into a reply.
 * Refusals thrown on the way end in the error handler. Sockets pass the same company and token
 * lookup, then hand their frames to the areas.
 */
import multipart from '@fastify/multipart';
import websocket from '@fastify/websocket';
import Fastify, { type FastifyReply, type FastifyRequest } from 'fastify';
import type { WebSocket } from 'ws';
import * as areas from './areas';
import { control } from './control';
import { FileAnswer, Redirect, type Area, type Route } from './core/area';
import { Call, type Upload } from './core/call';
import { Companies } from './core/companies';
import type { Company, Person } from './core/company';
import type { Frame } from './core/live';
import { Refusal, refuse } from './core/refusal';

declare module 'fastify' {
  interface FastifyRequest {
    /** Absent on the server's own host name, outside the sites. */
    company?: Company;
  }
}

const AREAS: Area[] = Object.values(areas);

/** Contents that run scripts lie on the server's own host name, and name their company in the path. */
const SITE = /^\/sites\/([\w.-]+)\//;

/** The server of all companies: `http://<company>.localhost:<port>`. */
export function createServer(port: number, clientUrl = 'http://localhost:4200') {
  const companies = new Companies(port, clientUrl);
  const app = Fastify({ bodyLimit: 250 * 1024 * 1024, forceCloseConnections: true });

  // Takes out Fastify's own parsers for JSON and plain text, so that bodies are read just by those
  // registered from here on.
  app.removeAllContentTypeParsers();
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, body, done) => {
    try {
      // Some operations announce JSON and send nothing.
      done(null, body ? JSON.parse(String(body)) : undefined);
    } catch {
      // Goes to the error handler as a Refusal, so broken JSON is answered with 400 and not logged
      // as an error of the server.
      done(new Refusal(400), undefined);
    }
  });
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, done) => done(null, new URLSearchParams(String(body))),
  );
  void app.register(multipart, { limits: { fileSize: 250 * 1024 * 1024 } });
  void app.register(websocket);

  app.decorateRequest('company', undefined);
  app.addHook('onRequest', async (request, reply) => {
    // "harbourpine.localhost" gives the label "harbourpine" and the rest ["localhost"]; plain
    // "localhost" leaves no rest, and then the path decides, as in "/sites/bergblick/...".
    const [label = '', ...host] = request.hostname.split('.');
    request.company = companies.get(host.length ? label : (SITE.exec(request.url)?.[1] ?? ''));
    if (request.company) {
      allowOtherOrigins(request, reply);
    }
    // Preflights end here, with the CORS headers already set and before `meetFault`, so they don't
    // take a fault meant for the request that follows.
    if (request.method === 'OPTIONS') {
      return reply.code(204).send();
    }
    await meetFault(request, reply);
  });

  // Refusals are expected answers and go out unlogged. Other errors keep the status that Fastify
  // or a plugin gave them, such as 413 for a body over the limit, or become 500.
  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof Refusal) {
      return reply.code(error.status).send(error.body);
    }
    console.error(`${request.method} ${request.url}`, error);
    return reply.code(error.statusCode ?? 500).send({ errorCode: 'UNKNOWN' });
  });
  app.setNotFoundHandler((request, reply) => {
    console.warn(`No answer yet for ${request.method} ${request.hostname}${request.url}`);
    // The header tells this from a record that is gone.
    return reply.code(404).header('X-Unknown-Request', 'true').send({});
  });

  // Plugins load in the order of registration, so the routes wait in one of their own: the
  // websocket plugin must be in place before "/ws" is declared.
  void app.register(async scope => {
    for (const route of AREAS.flatMap(area => area.routes)) {
      scope.route({
        method: route.verb,
        url: route.path,
        handler: async (request, reply) => send(request, reply, await answer(route, request)),
      });
    }
    // `listener` runs twice: here its refusals still go out as plain HTTP answers before the
    // upgrade, and in `connect` its result is used.
    scope.get('/ws', { websocket: true, preValidation: async request => void listener(request) }, connect);
    control(scope, companies, AREAS);
  });
  return app;
}

async function answer(route: Route, request: FastifyRequest): Promise<unknown> {
  const company = request.company ?? refuse(404);
  const signedIn = personWith(company, request.headers.authorization?.replace(/^Bearer /, ''));
  if (!signedIn && !route.isOpen) {
    refuse(401);
  }
  // Uploads are read into memory only after the sign-in check, so a request refused with 401
  // doesn't get that far. On open routes `signedIn` may be undefined.
  return route.handle(new Call(company, request, signedIn, await uploadsOf(request)));
}

function send(request: FastifyRequest, reply: FastifyReply, result: unknown): FastifyReply {
  if (result instanceof Redirect) {
    return reply.redirect(result.address);
  }
  if (!(result instanceof FileAnswer)) {
    // Serialized here because Fastify would send a bare string without quotes, which isn't JSON.
    // An undefined result becomes an empty body, null becomes "null".
    return reply.type('application/json').send(result === undefined ? '' : JSON.stringify(result));
  }
  if (result.name) {
    void reply.header(
      'Content-Disposition',
      `attachment; filename*=UTF-8''${encodeURIComponent(result.name)}`,
    );
  }
  void reply.type(result.mime).headers({ 'Accept-Ranges': 'bytes', 'X-Content-Type-Options': 'nosniff' });
  // Players jump within a video by asking for a part of it.
  const [, start, end] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  // Without a range, or with a form the pattern doesn't take, such as "bytes=-500" or several
  // ranges, the whole file goes out.
  if (start === undefined) {
    return reply.send(result.data);
  }
  // The end of a range is inclusive and may be left out. For 1000 bytes, "bytes=200-" gives last =
  // 999, the header "bytes 200-999/1000" and a slice of 800 bytes.
  const last = Math.min(Number(end || Infinity), result.data.length - 1);
  return reply
    .code(206)
    .header('Content-Range', `bytes ${start}-${last}/${result.data.length}`)
    .send(result.data.subarray(Number(start), last + 1));
}

async function uploadsOf(request: FastifyRequest): Promise<Upload[]> {
  const uploads: Upload[] = [];
  if (request.isMultipart()) {
    for await (const part of request.files()) {
      // Each part has to be drained before the loop asks for the next one, or the request would
      // stall.
      uploads.push({ name: part.filename, mime: part.mimetype, data: await part.toBuffer() });
    }
  }
  return uploads;
}

function personWith(company: Company, accessToken = ''): Person | undefined {
  const userId = company.signIns.userOf(accessToken);
  // Compares with undefined, so that an id of 0 would still count. A token whose person is gone
  // from the company yields undefined too, the same as no sign-in.
  return userId === undefined ? undefined : company.people.get(userId);
}

/** The client comes from another origin than every company's server. */
function allowOtherOrigins(request: FastifyRequest, reply: FastifyReply): void {
  // The requested header names are echoed because a "*" doesn't cover Authorization in browsers.
  // Content-Disposition is exposed so that the client can read a download's file name.
  void reply.headers({
    'Access-Control-Allow-Origin': '*',
    'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
    'Access-Control-Allow-Headers': request.headers['access-control-request-headers'] ?? '*',
    'Access-Control-Expose-Headers': 'Content-Disposition',
    'Access-Control-Max-Age': '7200',
  });
}

async function meetFault(request: FastifyRequest, reply: FastifyReply): Promise<void> {
  // A fault may combine its parts: the delay comes first, then a status ends the request before a
  // drop is looked at.
  const fault = request.company?.faults.take(request.method, request.url);
  if (fault?.delay) {
    await request.company?.faults.wait(fault.delay);
  }
  if (fault?.status) {
    refuse(fault.status, fault.body);
  }
  if (fault?.drop === 'request') {
    // Hijacking tells Fastify that no reply will come from it, so the route doesn't run and
    // nothing changes in the company.
    reply.hijack();
    breakOff(request);
  }
  if (fault?.drop === 'answer') {
    // Here the route does run and its changes stay; only the moment of writing the answer is
    // replaced by a broken line.
    reply.raw.write = reply.raw.end = () => {
      breakOff(request);
      return reply.raw as never;
    };
  }
}

/** Closes the line after the head of an answer: browsers send a request again by themselves if nothing came back. */
function breakOff(request: FastifyRequest): void {
  request.raw.resume();
  // Promises one byte and closes without sending it, so the browser sees a failed answer. The
  // origin header is written by hand because the reply's own headers aren't used.
  request.raw.socket.end('HTTP/1.1 200 OK\r\nAccess-Control-Allow-Origin: *\r\nContent-Length: 1\r\n\r\n');
}

/** Who opens this socket: the token travels as its second subprotocol. */
function listener(request: FastifyRequest): { company: Company; person: Person } {
  // Browsers can't set an Authorization header on a WebSocket; "Bearer, abc" gives the scheme
  // "Bearer" and the token "abc".
  const [scheme, token] = (request.headers['sec-websocket-protocol'] ?? '').split(',').map(one => one.trim());
  const company = request.company ?? refuse(404);
  const person = scheme === 'Bearer' ? personWith(company, token) : undefined;
  if (company.live.isRefusing) {
    refuse(503);
  }
  return { company, person: person ?? refuse(401) };
}

function connect(socket: WebSocket, request: FastifyRequest): void {
  const { company, person } = listener(request);
  company.live.add(person.userId, socket);
  // A PING gets its message back, SYSTEM_READY brings the greetings of the areas to this socket
  // alone, and other frames go to each area with a handler for their type. A type without a
  // handler is passed over.
  const hear = (text: string) => {
    const frame = JSON.parse(text) as Frame;
    if (frame.messageType === 'PING') {
      socket.send(JSON.stringify({ messageType: 'PONG', message: frame['message'] }));
    } else if (frame.messageType === 'SYSTEM_READY') {
      AREAS.flatMap(area => area.greet?.(company, person) ?? []).forEach(one =>
        socket.send(JSON.stringify(one)),
      );
    } else {
      AREAS.forEach(area => area.hear?.[frame.messageType]?.(company, person, frame));
    }
  };
  socket.on('message', data => {
    // An exception leaving this listener could end the whole process, so a malformed frame or a
    // failing area costs just that frame. While the company is silent, even a PING stays
    // unanswered.
    try {
      if (!company.live.isSilent) {
        hear(String(data));
      }
    } catch (error) {
      console.warn(`Frame of ${person.username} dropped:`, error);
    }
  });
}
