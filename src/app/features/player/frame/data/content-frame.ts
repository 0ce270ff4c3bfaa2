import type { MessageToFrame } from '@app/core/content-frame/frame-protocol';

export type ContentMode = 'ANNOTATION' | 'SEARCH' | 'BOOKMARK';

/** The frame of the content that is playing, for the drawers beside it. */
export const findContentFrame = () => document.querySelector<HTMLIFrameElement>('iframe#contentFrame');

/** Notes are private: should the frame have gone to another site, the message doesn't arrive. */
export function postToFrame(frame: HTMLIFrameElement | null | undefined, message: MessageToFrame): void {
  frame?.contentWindow?.postMessage(JSON.stringify(message), new URL(frame.src).origin);
}
