/** Shows the content that lies beside this page, and runs the script of the current mode on it. */
import { MessageToFrame, readMessage } from '@app/core/content-frame/frame-protocol';
import { Annotation } from './annotation';
import { tellClient } from './frame-tools';
import { Search } from './search';

const ENTRY_PAGE = 'index.html';

function host(frame: HTMLIFrameElement): void {
  let isSearchActive = false;
  let script: Annotation | Search | undefined;
  let isFirst = true;

  const fail = () => tellClient({ key: 'MARLUNE_IFRAME_FAILED' });

  frame.addEventListener('load', () => {
    tellClient({ key: 'MARLUNE_IFRAME_LOADED' });
    // A link may have led to another site, which no script of ours can read.
    const content = frame.contentDocument;
    if (isFirst && !content) {
      // Or it never came. An answer that leads nowhere else shows that only the frame's own request was lost.
      fetch(ENTRY_PAGE, { redirect: 'manual' }).then(
        ({ type, ok }) =>
          type !== 'opaqueredirect' && (ok ? frame.contentWindow?.location.replace(ENTRY_PAGE) : fail()),
        fail,
      );
    } else if (isFirst && isError(frame)) {
      fail();
    }
    isFirst = false;
    frame.title = content?.title || document.title;
    script = !content?.body ? undefined : isSearchActive ? new Search(content) : new Annotation(frame);
  });

  addEventListener('message', event => {
    const message = readMessage<MessageToFrame>(event, parent);
    if (message?.key === 'MARLUNE_TOGGLE_MODE') {
      isSearchActive = message.isSearchActive;
      script = undefined;
      if (frame.contentDocument) {
        frame.contentDocument.location.reload();
      } else {
        frame.src = ENTRY_PAGE;
      }
    } else if (message) {
      script?.handleMessage(message);
    }
  });

  // Only now, so that its load cannot come before the listener.
  frame.src = ENTRY_PAGE;
}

/** The server has answered with a page that says why there is no content. */
function isError({ contentWindow }: HTMLIFrameElement): boolean {
  const [visit] = (contentWindow?.performance.getEntriesByType('navigation') ??
    []) as PerformanceNavigationTiming[];
  return !!visit && visit.responseStatus >= 400;
}

document.querySelectorAll('iframe').forEach(host);
