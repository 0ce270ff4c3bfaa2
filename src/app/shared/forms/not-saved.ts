import { TextKey } from '@app/core/language/text-key';
import { isGone } from '@app/core/util/error-code';

/** What a notice says when a form could not be saved. */
export const notSaved = (failure: unknown): TextKey =>
  isGone(failure) ? 'record_or_link_gone' : 'server_error';
