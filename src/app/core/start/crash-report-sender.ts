import { HttpErrorResponse } from '@angular/common/http';
import { captureException, init, setTag } from '@sentry/browser';

/** Starts the reports that go to this address. */
export function startCrashReports(dsn: string): {
  captureException: typeof captureException;
  setTag: typeof setTag;
} {
  init({
    dsn,
    // The one left out wraps every timer and listener of the page.
    integrations: defaults => defaults.filter(({ name }) => name !== 'BrowserApiErrors'),
    ignoreErrors: ['/details_with_history'],
    denyUrls: [/^https?:\/\/(localhost|127\.0\.0\.1):8080\//],
    // Every page handles its failed requests itself.
    beforeSend: (event, hint) =>
      hint.originalException instanceof HttpErrorResponse ? null : withoutSecrets(event),
    beforeBreadcrumb: withoutSecrets,
  });
  return { captureException, setTag };
}

const SECRETS = [
  // What follows the "?" or "#" of an address: login links carry their tokens there.
  /((?:https?:\/\/|\/)[^\s"'?#\\]*)[?#][^\s"'\\]+/g,
  /(Bearer )[\w.~+/=-]+/g,
  /()\beyJ[\w-]+\.[\w-]+\.[\w-]*/g,
  /((?:token|jwt|client_secret)\\?["']?\s*[:=]\s*\\?["']?)[^\s"'&,}\\]+/gi,
  // A password may hold blanks, quotes and commas: nothing tells where it ends but the line.
  /((?:password|pwd)\\?["']?\s*[:=]\s*)(?!\s|(?:true|false|null)\s*(?:[,}]|$)).+/gi,
];
const SECRET_NAME = /(token|jwt|client_secret|password|pwd)$/i;

function scrub(name: string, value: unknown): unknown {
  if (typeof value === 'string' && !SECRET_NAME.test(name)) {
    return SECRETS.reduce((text, secret) => text.replace(secret, '$1…'), value);
  }
  // Flags such as `initialPassword` tell nothing.
  return SECRET_NAME.test(name) && value != null && typeof value !== 'boolean' ? '…' : value;
}

/** The same record without tokens, passwords and login links, wherever in it they stand. */
export function withoutSecrets<T extends object>(report: T): T {
  // The library's own notes are not sent, and can't be written as text.
  const { sdkProcessingMetadata, ...content } = report as T & { sdkProcessingMetadata?: unknown };
  const clean = JSON.parse(JSON.stringify(content, scrub)) as T;
  return sdkProcessingMetadata ? { ...clean, sdkProcessingMetadata } : clean;
}
