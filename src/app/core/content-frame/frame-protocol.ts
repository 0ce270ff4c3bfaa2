/** What the client and the host page in its content frame (`src/frame/`) say to each other. */
import type { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { trustedFrameOrigins } from '@app/core/start/settings';

/** One end of a selection: its node, and the element around it. */
export interface PositionContainer {
  html: string;
  text: string;
  tagName: string;
  /** Null when the selection begins or ends in an element. */
  nodeValue: string | null;
}

/** Where a passage stands. It is stored, as JSON, in an annotation's `position`. */
export interface AnnotationPosition {
  startOffset: number;
  endOffset: number;
  startContainer: PositionContainer;
  endContainer: PositionContainer;
  /** How many characters of the document come before it: tells equal passages apart. Older ones have none. */
  textOffset?: number;
  /** The passage as the document has it, if the learner read it otherwise: its end is found by this. */
  text?: string;
}

/** An annotation that a new selection overlaps. */
export interface ExistingAnnotationRef {
  id: string;
  /** Null for a note. */
  highlighted: 'true' | null;
}

export interface NodeNumber {
  /** Counted from 1; 0 while there is none. */
  currentNode: number;
  totalNode: number;
}

export interface SearchMatch {
  /** The text before the hit, the searched text in a span, the text after it. */
  innerHTML: string;
  idx: number;
}

type Rect = Omit<DOMRect, 'toJSON'>;

interface Named {
  annotation: Pick<LearningContentAnnotationDTO, 'id'>;
}

interface Saved {
  annotation: LearningContentAnnotationDTO;
  /** Those that it replaces. */
  existingAnnotation?: Named['annotation'][];
}

interface ToClient {
  MARLUNE_IFRAME_LOADED: unknown;
  /** What was reported as loaded was a page of the browser's own. */
  MARLUNE_IFRAME_FAILED: unknown;
  MARLUNE_LOAD_ANNOTATION: unknown;
  MARLUNE_TRIGGER_MENU: {
    selection: string;
    range: AnnotationPosition;
    rect: Rect;
    existingAnnotation: ExistingAnnotationRef[];
  };
  MARLUNE_DISMISS_MENU: unknown;
  MARLUNE_HIGHLIGHT_MENU: Named & { rect?: Rect };
  MARLUNE_ANNOTATION_SORT_BOOKMARKS: { bookmarkIds: number[] };
  MARLUNE_SEARCH_MARK_RESULTS: { search: NodeNumber & { matchesNode: SearchMatch[] } };
}

interface ToFrame {
  MARLUNE_TOGGLE_MODE: { isSearchActive: boolean };
  MARLUNE_ANNOTATION_LOADED: { annotations: LearningContentAnnotationDTO[] };
  MARLUNE_TRIGGER_HIGHLIGHT: Saved;
  MARLUNE_TRIGGER_COMMENT: Saved;
  MARLUNE_TRIGGER_DELETE: Named;
  MARLUNE_ANNOTATION_REMOVE_ACTIVE: unknown;
  MARLUNE_ANNOTATION_SCROLL_INTO_VIEW: Named;
  MARLUNE_ANNOTATION_TRIGGER_BOOKMARK: Saved;
  MARLUNE_ANNOTATION_DELETE_BOOKMARK: Named;
  MARLUNE_ANNOTATION_SCROLL_TO_BOOKMARK: Named;
  MARLUNE_SEARCH_INPUT: { input: string };
  MARLUNE_SEARCH_TOGGLE_OCCURRENCE: { search: Pick<NodeNumber, 'currentNode'> };
}

type MessageOf<Table> = { [Key in keyof Table]: { key: Key } & Table[Key] }[keyof Table];

export type MessageToClient = MessageOf<ToClient>;
export type MessageToFrame = MessageOf<ToFrame>;
export type ContentFrameMessage = MessageToClient | MessageToFrame;

/** For the printable copy of a content. It travels as it stands, not as JSON. */
export const TRIGGER_PRINT = 'TRIGGER_PRINT';

const LOCALHOST = /^(https?|capacitor):\/\/localhost(:\d+)?$/;
const SUB_DOMAIN = /^https:\/\/([a-z\d-]+\.)+$/i;

export function isTrustedOrigin(origin: string, { domains, origins } = trustedFrameOrigins): boolean {
  return (
    LOCALHOST.test(origin) ||
    origins.includes(origin) ||
    domains.some(domain => origin.endsWith(domain) && SUB_DOMAIN.test(origin.slice(0, -domain.length)))
  );
}

/** The message of an event, if it is one and comes from this window at a trusted origin. */
export function readMessage<Message extends ContentFrameMessage>(
  { source, origin, data }: MessageEvent<unknown>,
  sender: Window | null,
): Message | undefined {
  if (!sender || source !== sender || !isTrustedOrigin(origin) || typeof data !== 'string') {
    return undefined;
  }
  try {
    const message = JSON.parse(data) as Message | null;
    return typeof message?.key === 'string' ? message : undefined;
  } catch {
    return undefined;
  }
}
