/*
 * Connects one loaded content with the client. The constructor moves the content into a live layer
 * and puts a hidden copy beside it. Records that come in through handleMessage are turned into
 * character offsets, looked up in the live layer and then in the copy, and drawn in the live layer
 * as spans or bookmark markers. Selections and clicks go the other way as messages; a click finds
 * its record in the map of what is drawn. Offsets from the copy are used only where both layers
 * have the same text.
 */
import type { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import type { MessageToFrame } from '@app/core/content-frame/frame-protocol';
import { describeRange, findPassage } from './anchor';
import { ANNOTATION_STYLES, LIVE_LAYER, PRISTINE_COPY } from './annotation-styles';
import { Bookmarks, MARKER } from './bookmarks';
import { addStyles, tellClient } from './frame-tools';
import { LayerText, Passage, passageOf } from './layer-text';
import { SPAN, deleteAnnotation, doHighlight, overlappedBy, setActive, spansOf } from './spans';

/**
 * A selection is reported once it has stayed unchanged for this long, not at every step of a drag.
 */
const SELECTION_REST_MS = 500;

/** Reports what the learner selects and clicks in the content, and draws what the client has saved. */
export class Annotation {
  private readonly content: Document;
  private readonly live: HTMLElement;
  /** The content as it was loaded, unseen below the live one: its text is never split by spans. */
  private readonly pristine: HTMLElement;
  private readonly bookmarks: Bookmarks;
  /**
   * By id, the records that have found a passage. Clicks look their record up here, and erase does
   * nothing for an id that is absent.
   */
  private readonly drawn = new Map<number, LearningContentAnnotationDTO>();
  /**
   * Selection changes count only while this is set: from a touch or the start of a selection until
   * a click on a mark.
   */
  private isUserSelection = false;
  private selectionTimer?: ReturnType<typeof setTimeout>;

  /**
   * Needs a frame whose document is loaded and readable. The answer to the first message cannot
   * overtake the setup, since messages are delivered in a later task.
   */
  constructor(contentFrame: HTMLIFrameElement) {
    tellClient({ key: 'MARLUNE_LOAD_ANNOTATION' });
    this.content = contentFrame.contentDocument as Document;
    const { body } = this.content;
    addStyles(this.content, ANNOTATION_STYLES);
    this.bindEvent();

    this.live = Object.assign(this.content.createElement('div'), { id: LIVE_LAYER });
    // The list childNodes shrinks while nodes move, so the spread fixes it first. Moving instead
    // of cloning keeps the listeners that the content has set on its elements.
    this.live.append(...body.childNodes);
    this.pristine = silentCopyOf(this.live);
    body.append(this.live, this.pristine);
    this.bookmarks = new Bookmarks(body);

    // A new size can break the lines elsewhere and shift the passages. Without bookmarks the copy
    // need not be laid out for that.
    const sizes = new ResizeObserver(() => {
      if (this.bookmarks.ids.length) {
        this.bookmarks.updateBookmarksPosition(this.readPristineCopy());
      }
    });
    sizes.observe(contentFrame);
    // The frame element outlives its content, so the observer and the timer of this content have
    // to end with its page.
    contentFrame.contentWindow?.addEventListener('pagehide', () => {
      sizes.disconnect();
      clearTimeout(this.selectionTimer);
    });
  }

  handleMessage(message: MessageToFrame): void {
    switch (message.key) {
      case 'MARLUNE_ANNOTATION_LOADED':
        this.draw(message.annotations);
        return this.reportBookmarks();
      case 'MARLUNE_TRIGGER_HIGHLIGHT':
      case 'MARLUNE_TRIGGER_COMMENT':
        this.draw([message.annotation]);
        // The replaced records go after the new one is drawn, so this list must not hold the new
        // record's own id.
        return message.existingAnnotation?.forEach(({ id }) => this.erase(Number(id)));
      case 'MARLUNE_TRIGGER_DELETE':
        return this.erase(message.annotation.id);
      case 'MARLUNE_ANNOTATION_TRIGGER_BOOKMARK':
        this.draw([message.annotation]);
        return this.reportBookmarks();
      case 'MARLUNE_ANNOTATION_DELETE_BOOKMARK':
        this.erase(message.annotation.id);
        return this.reportBookmarks();
      case 'MARLUNE_ANNOTATION_REMOVE_ACTIVE':
        return setActive(this.live);
      case 'MARLUNE_ANNOTATION_SCROLL_INTO_VIEW':
        return reveal(spansOf(this.live, message.annotation.id)[0], 'Could not scroll to annotation content');
      case 'MARLUNE_ANNOTATION_SCROLL_TO_BOOKMARK':
        return reveal(this.bookmarks.elementOf(message.annotation.id), 'Could not scroll to bookmark');
    }
  }

  /**
   * Capturing at the document hears an event before a handler on an element can stop it; passive
   * listeners let scrolling start without waiting for them.
   */
  private bindEvent(): void {
    const on = <Type extends keyof DocumentEventMap>(
      type: Type,
      act: (event: DocumentEventMap[Type]) => unknown,
    ) => this.content.addEventListener(type, act, { capture: true, passive: true });
    on('touchstart', () => (this.isUserSelection = true));
    on('selectstart', () => (this.isUserSelection = true));
    on('selectionchange', () => {
      if (this.isUserSelection) {
        clearTimeout(this.selectionTimer);
        this.selectionTimer = setTimeout(() => this.reportSelection(), SELECTION_REST_MS);
      }
    });
    on('click', ({ target }) => this.reportClick(target as Element));
    on('keydown', ({ key, target }) => key === 'Enter' && this.reportClick(target as Element));
  }

  /**
   * Runs for an emptied selection too: with no range or no visible text it dismisses the menu.
   */
  private reportSelection(): void {
    setActive(this.live);
    const range = this.selectedRange();
    // Unlike the range's own text it has no scripts and hidden texts, and keeps paragraphs apart.
    const selection = this.content.getSelection()?.toString().trim();
    tellClient(
      range && selection
        ? {
            key: 'MARLUNE_TRIGGER_MENU',
            selection,
            range: describeRange(range, this.live, selection),
            rect: range.getBoundingClientRect(),
            existingAnnotation: overlappedBy(range, this.live),
          }
        : { key: 'MARLUNE_DISMISS_MENU' },
    );
  }

  private reportClick(target: Element): void {
    const mark = target.closest<HTMLElement>(`${SPAN}, ${MARKER}`);
    // Outside a mark both ids are undefined and Number gives NaN, which is no key of the map, so
    // the click is ignored.
    const annotation = this.drawn.get(Number(mark?.dataset['annotationId'] ?? mark?.dataset['bookmarkId']));
    if (!mark || !annotation) {
      return;
    }
    // The click changes the selection too, which would dismiss the menu that it opens.
    this.isUserSelection = false;
    clearTimeout(this.selectionTimer);
    if (!annotation.bookmark) {
      setActive(this.live, annotation.id);
    }
    const rect = annotation.bookmark ? undefined : mark.getBoundingClientRect();
    tellClient({ key: 'MARLUNE_HIGHLIGHT_MENU', annotation, rect });
  }

  private reportBookmarks(): void {
    tellClient({ key: 'MARLUNE_ANNOTATION_SORT_BOOKMARKS', bookmarkIds: this.bookmarks.ids });
  }

  /** The selected text, as far as it lies in the live layer: "select all" reaches beyond it. */
  private selectedRange(): Range | undefined {
    const selection = this.content.getSelection();
    // A clone, because moving the ends of the original below would change the learner's visible
    // selection.
    const range = selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : undefined;
    if (!range?.intersectsNode(this.live)) {
      return undefined;
    }
    if (!this.live.contains(range.startContainer)) {
      range.setStart(this.live, 0);
    }
    if (!this.live.contains(range.endContainer)) {
      range.setEnd(this.live, this.live.childNodes.length);
    }
    return range.toString() ? range : undefined;
  }

  /** Each on the passage that it was made for: the learner may have selected another since. */
  private draw(records: LearningContentAnnotationDTO[]): void {
    // A record that comes again replaces its old mark. This has to precede the reading of the
    // layer, as it takes spans out of it.
    records.forEach(({ id }) => this.erase(id));
    const range = this.selectedRange();
    // Kept as character offsets, because drawing changes the nodes that the range points to.
    const selected = range && passageOf(range, this.live);
    const layer = new LayerText(this.live);
    let pristine: LayerText | undefined;
    const bookmarks = [];

    for (const record of records) {
      // The copy is read only when a record is not found in the live layer, and then once for the
      // whole batch.
      const passage =
        findPassage(record, layer) ?? findInCopy(record, (pristine ??= this.readPristineCopy()), layer);
      if (!passage) {
        continue;
      }
      this.drawn.set(record.id, record);
      if (record.bookmark) {
        bookmarks.push({ record, passage });
      } else {
        doHighlight(layer.cut(passage), record);
      }
      // The ends are exclusive: a selection 10–20 stays beside a passage 20–30 but is cleared for
      // 19–30.
      if (selected && selected.start < passage.end && passage.start < selected.end) {
        this.content.getSelection()?.removeAllRanges();
      }
    }
    // Bookmarks wait until the spans of the batch are drawn, and are then measured together.
    if (bookmarks.length) {
      this.bookmarks.add(bookmarks, layer);
    }
  }

  /** Laying the copy out costs as much as the content itself, so that waits until it is first needed. */
  private readPristineCopy(): LayerText {
    // A hidden copy has no layout and so no heights to measure. It is not hidden again afterwards.
    this.pristine.hidden = false;
    return new LayerText(this.pristine);
  }

  private erase(id: number): void {
    if (this.drawn.delete(id)) {
      spansOf(this.live, id).forEach(deleteAnnotation);
      this.bookmarks.remove(id);
    }
  }
}

/** Other spans may have split the node that a position names; the copy still has it whole. */
function findInCopy(
  record: LearningContentAnnotationDTO,
  copy: LayerText,
  live: LayerText,
): Passage | undefined {
  // The passage will be used on the live layer, which the content's own scripts may have changed
  // since loading, so its text has to agree at the same offset.
  const passage = findPassage(record, copy);
  return passage && live.text.startsWith(copy.text.slice(passage.start, passage.end), passage.start)
    ? passage
    : undefined;
}

/** Laid out like the original, but nothing in it plays, loads a page, is read out or joins a form. */
function silentCopyOf(live: HTMLElement): HTMLElement {
  const copy = Object.assign(live.cloneNode(true) as HTMLElement, {
    id: PRISTINE_COPY,
    inert: true,
    hidden: true,
  });
  // This works on the copy before it joins the document, so that its iframes never begin to load
  // their pages.
  const silence = (selector: string, ...attributes: string[]) =>
    copy.querySelectorAll(selector).forEach(one => attributes.forEach(name => one.removeAttribute(name)));
  silence('audio, video', 'autoplay');
  silence('iframe', 'src', 'srcdoc');
  silence('[name]', 'name');
  return copy;
}

/**
 * A record that found no passage has no mark, which is only logged.
 */
function reveal(mark: Element | undefined, failure: string): void {
  if (mark) {
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    mark.scrollIntoView({ behavior: isCalm ? 'instant' : 'smooth' });
  } else {
    console.warn(failure, new Error('The content has no such mark.'));
  }
}
