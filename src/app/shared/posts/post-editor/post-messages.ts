import { TextKey } from '@app/core/language/text-key';
import { isGone } from '@app/core/util/error-code';

/** What the notice says after a post was saved: whether it is out now or will be. */
export function getPostSuccessMessageKey(
  postId: number | undefined,
  loadedSchedule: Date | string | null | undefined,
  isScheduled: boolean,
): TextKey {
  if (isScheduled) {
    return postId === undefined ? 'post_scheduled_successfully' : 'scheduled_post_updated_successfully';
  }
  return postId === undefined || loadedSchedule ? 'post_created_successfully' : 'post_updated_successfully';
}

/** What it says after a post could not be saved: one that was deleted can't be saved by trying again. */
export const getPostFailureMessageKey = (postId: number | undefined, failure: unknown): TextKey =>
  postId !== undefined && isGone(failure) ? 'post_gone' : 'server_error';
