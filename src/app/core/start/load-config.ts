import { ClientConfig } from './client-config';

/** Reads "/assets/config.json". Without the file every setting has its default; a damaged one stops the start. */
export async function loadConfig(): Promise<ClientConfig> {
  const answer = await fetch('/assets/config.json');
  if (isMissing(answer)) {
    return {};
  }
  if (!answer.ok) {
    throw new Error(`The configuration was answered with status ${answer.status}.`);
  }
  const config: unknown = await answer.json();
  if (typeof config !== 'object' || config === null || Array.isArray(config)) {
    throw new Error('The configuration is not a record.');
  }
  return config;
}

/** The build's name, as "/build-version.txt" holds it; the client also starts without it. */
export async function loadWebVersion(): Promise<string> {
  const answer = await fetch('/build-version.txt').catch(() => undefined);
  return answer?.ok && !isMissing(answer) ? (await answer.text()).trim() : 'unknown';
}

/** Servers answer the start page for every file that they don't have. */
function isMissing(answer: Response): boolean {
  return answer.status === 404 || !!answer.headers.get('Content-Type')?.startsWith('text/html');
}
