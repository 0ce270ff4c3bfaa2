/*
 * Sends messages to the parent window as JSON text and adds style sheets to a content.
 */
import type { MessageToClient } from '@app/core/content-frame/frame-protocol';

export function tellClient(message: MessageToClient): void {
  parent.postMessage(JSON.stringify(message), '*');
}

export function addStyles(content: Document, css: string): void {
  content.head.append(Object.assign(content.createElement('style'), { textContent: css }));
}
