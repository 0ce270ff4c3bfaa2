/** From a selection to the position that is stored, and back. */
import type { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import type { AnnotationPosition, PositionContainer } from '@app/core/content-frame/frame-protocol';
import { LayerText, Passage, passageOf } from './layer-text';

export type Anchored = Pick<LearningContentAnnotationDTO, 'position' | 'selectedText'>;

/** `quote` is what the learner read of it. */
export function describeRange(range: Range, layer: HTMLElement, quote: string): AnnotationPosition {
  // An element as container has a null nodeValue, which findElement never matches, so a start in
  // an element can be found again by textOffset alone.
  const describe = (node: Node): PositionContainer => {
    const { innerHTML: html, innerText: text, tagName } = getParentElement(node) ?? layer;
    return { html, text, tagName, nodeValue: node.nodeValue };
  };
  // The raw text of the range is stored only where it differs from the quote; findPassage then
  // looks for it instead of the quote.
  return {
    startOffset: range.startOffset,
    endOffset: range.endOffset,
    startContainer: describe(range.startContainer),
    endContainer: describe(range.endContainer),
    textOffset: passageOf(range, layer).start,
    ...(range.toString() !== quote && { text: range.toString() }),
  };
}

/** The passage that a record was made for; nothing when the content has it no more. */
export function findPassage(
  { position: stored, selectedText: quote }: Anchored,
  layer: LayerText,
): Passage | undefined {
  const position = readPosition(stored);
  const selectedText = position?.text ?? quote;
  if (!position || !selectedText) {
    return undefined;
  }
  const { textOffset, startOffset, startContainer } = position;
  // With textOffset 120 and startOffset 5, the selected text must begin at 120 and the text of its
  // start node at 115. The second check keeps a chance repetition of the words from passing; a
  // null nodeValue passes it.
  const isInPlace =
    textOffset !== undefined &&
    layer.text.startsWith(selectedText, textOffset) &&
    layer.text.startsWith(startContainer.nodeValue ?? '', textOffset - startOffset);
  return isInPlace
    ? { start: textOffset, end: textOffset + selectedText.length }
    : searchPassage(position, selectedText, layer);
}

/**
 * Broken JSON, a JSON null and a record without both containers all count as no position.
 */
function readPosition(stored: string): AnnotationPosition | undefined {
  try {
    const position = JSON.parse(stored) as Partial<AnnotationPosition> | null;
    return position?.startContainer && position.endContainer ? (position as AnnotationPosition) : undefined;
  } catch {
    return undefined;
  }
}

/** By the texts of its nodes: for older positions, and for a content that has changed. */
function searchPassage(position: AnnotationPosition, selectedText: string, layer: LayerText) {
  const { startOffset, endOffset, textOffset } = position;
  // Where the start node began when the position was stored: 120 - 5 gives 115. Older positions
  // lack textOffset, and then the first fitting node is taken.
  const near = textOffset === undefined ? undefined : textOffset - startOffset;
  const first = findElement(position.startContainer, layer.nodes, layer, near);
  if (!first) {
    return undefined;
  }
  // The end is sought from the start node onwards, so that an equal text further up is not taken
  // for it. If none fits, the start node is the end too.
  const fromFirst = layer.nodes.slice(layer.nodes.indexOf(first));
  const last = findElement(position.endContainer, fromFirst, layer) ?? first;
  const between = (start: number, end: number) => ({
    start: layer.startOf(first) + start,
    end: layer.startOf(last) + end,
  });

  const exact = between(startOffset, endOffset);
  // An offset beyond its node would reach into the text of the next one.
  const fits = startOffset <= first.length && endOffset <= last.length;
  if (fits && layer.text.slice(exact.start, exact.end) === selectedText) {
    return exact;
  }
  // The offsets no longer fit, so the words themselves are looked up in the two nodes; -1 or an
  // empty passage means not found.
  const [start, end] = [getStartOffset(first.data, selectedText), getEndOffset(last.data, selectedText)];
  const found = between(start, end);
  return start >= 0 && end >= 0 && found.start < found.end ? found : undefined;
}

/** The first node that fits the container, or the one that begins nearest to a character. */
function findElement(
  { nodeValue, text, tagName }: PositionContainer,
  nodes: Text[],
  layer: LayerText,
  near?: number,
): Text | undefined {
  // A node that merely contains the stored text counts only if the whole text of its parent is
  // unchanged. This finds a position whose node was a fragment between spans when it was stored.
  const fits = ({ data, parentElement }: Text) =>
    nodeValue !== null &&
    parentElement?.tagName === tagName &&
    (data === nodeValue || (data.includes(nodeValue) && parentElement.innerText === text));
  if (near === undefined) {
    return nodes.find(fits);
  }
  const distance = (node: Text) => Math.abs(layer.startOf(node) - near);
  return nodes.filter(fits).sort((a, b) => distance(a) - distance(b))[0];
}

const wordsOf = (text: string) => text.trim().split(/\s+/);

/**
 * A selection across several nodes is not whole in the first, so its first word stands in: "blue
 * sky" in "the blue " gives 4.
 */
function getStartOffset(text: string, selectedText: string): number {
  const whole = text.indexOf(selectedText);
  return whole >= 0 ? whole : text.indexOf(wordsOf(selectedText)[0] ?? '');
}

/**
 * Gives the place behind the last word, sought from the back: "blue sky" in "sky above" gives 3. A
 * -1 is passed on unchanged, so that the caller can tell.
 */
function getEndOffset(text: string, selectedText: string): number {
  const word = wordsOf(selectedText).at(-1) ?? '';
  const place = text.lastIndexOf(word);
  return place < 0 ? place : place + word.length;
}

/** The content's own element around a node: our spans are gone on the next visit. */
function getParentElement(node: Node): HTMLElement | null | undefined {
  return node.parentElement?.closest<HTMLElement>(':not([data-annotation-id])');
}
