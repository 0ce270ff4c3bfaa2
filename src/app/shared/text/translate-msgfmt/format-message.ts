import { APP_CONSTANTS } from '@app/core/util/constants';
import { IntlMessageFormat } from 'intl-messageformat';

/** Compiled messages: a list shows the same one in every row. */
const compiled = new Map<string, IntlMessageFormat>();

/** Fills a text with plural or select forms: "{count, plural, one {1 comment} other {# comments}}". */
export function formatMessage(
  text: string,
  language: string | null,
  params: Record<string, unknown>,
): string {
  const locale = language ?? APP_CONSTANTS.defaultLanguage;
  const id = `${locale} ${text}`;
  let message = compiled.get(id);
  if (!message) {
    message = new IntlMessageFormat(text, locale, undefined, { ignoreTag: true });
    compiled.set(id, message);
  }
  return String(message.format(params as Record<string, string>));
}
