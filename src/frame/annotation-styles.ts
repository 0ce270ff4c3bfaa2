/**
 * Names the two layers of a content and styles them, the marks and the bookmarks. Both layers have
 * the same place and width, so that their texts break into the same lines and a height measured in
 * the transparent copy holds for the live layer above it. The icons are built first, because the
 * style sheet takes them in as text.
 */
export const LIVE_LAYER = 'marlune-latest-frame-content';
export const PRISTINE_COPY = 'marlune-initial-frame-content';

/**
 * Unencoded, the quotes of the SVG would end the url(), and the # of a colour would start a
 * fragment and cut the image off.
 */
const icon = (colour: string, path: string) =>
  `url("data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path fill="${colour}" d="${path}"/></svg>`,
  )}")`;
const NOTE_ICON = icon('#1c242c', 'M5 6h14v2.5H5zm0 5h14v2.5H5zm0 5h9v2.5H5z');
const BOOKMARK_ICON = icon('#fff', 'M7 2h10a2 2 0 0 1 2 2v18l-7-4-7 4V4a2 2 0 0 1 2-2z');

/** A content has none of the client's theme, so its colours stand here. */
export const ANNOTATION_STYLES = `
  body { position: relative; min-height: calc(100vh - 16px); padding-left: 16px !important; }
  #${LIVE_LAYER}, #${PRISTINE_COPY} { position: absolute; top: 0; width: calc(100% - 32px); height: 100%; }
  #${LIVE_LAYER} { z-index: 999; }
  #${PRISTINE_COPY} { z-index: 1; opacity: 0; }

  [data-annotation-id], [data-bookmark-id] { cursor: pointer; scroll-margin-block: 48px; }
  .annotation__highlighted, .annotation__commented { background: #fff8e1; }
  .annotation__commented { text-decoration: underline 2px #ffca18; text-underline-offset: 3px; }
  .annotation__commented.annotation--first { position: relative; }
  .annotation__commented.annotation--first::before {
    content: ''; position: absolute; top: -9px; left: -4px; width: 12px; height: 12px;
    border-radius: 3px; background: #ffca18 ${NOTE_ICON};
  }
  .annotation--active { background: rgb(36 151 242 / 0.3); }

  .bookmark[data-bookmark-id] {
    position: absolute; z-index: 1000; box-sizing: border-box; width: 24px; height: 24px;
    border-radius: 4px; background: #797979 ${BOOKMARK_ICON} center / 16px no-repeat;
  }
`;
