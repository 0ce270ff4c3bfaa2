import { TextKey } from '@app/core/language/text-key';
import { isGone } from '@app/core/util/error-code';

/** What a notice says of a failed request, unless its page knows better: trying again brings back nothing deleted. */
export const notSaved = (failure: unknown): TextKey =>
  isGone(failure) ? 'record_or_link_gone' : 'server_error';
