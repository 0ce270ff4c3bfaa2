/** The spans that draw highlights and notes: one for each text node of an annotation. */
import type { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import type { ExistingAnnotationRef } from '@app/core/content-frame/frame-protocol';

export const SPAN = '[data-annotation-id]';
const ACTIVE = 'annotation--active';
const IGNORE_TAGS =
  'SCRIPT, STYLE, SELECT, OPTION, BUTTON, OBJECT, APPLET, VIDEO, AUDIO, CANVAS, EMBED, PARAM, METER, PROGRESS';

export const spansOf = (layer: Element, id: number) => [
  ...layer.querySelectorAll<HTMLElement>(`[data-annotation-id="${Number(id)}"]`),
];

export function doHighlight(nodes: Text[], { id, comment }: LearningContentAnnotationDTO): void {
  const kind = comment ? 'commented' : 'highlighted';
  nodes.filter(isWrappable).forEach((node, place) => {
    const span = node.ownerDocument.createElement('span');
    span.className = `annotation annotation__${kind}`;
    span.setAttribute('data-annotation-id', String(id));
    span.setAttribute(`data-annotation-${kind}`, 'true');
    if (place === 0) {
      span.classList.add('annotation--first');
      span.tabIndex = 0;
    }
    node.replaceWith(span);
    span.append(node);
  });
}

/** The text is in whole nodes again afterwards, as older positions expect it. */
export function deleteAnnotation(span: Element): void {
  const { parentNode } = span;
  span.replaceWith(...span.childNodes);
  parentNode?.normalize();
}

/** Shows one annotation as the active one, or none. */
export function setActive(layer: Element, id?: number): void {
  layer.querySelectorAll(`.${ACTIVE}`).forEach(span => span.classList.remove(ACTIVE));
  if (id !== undefined) {
    spansOf(layer, id).forEach(span => span.classList.add(ACTIVE));
  }
}

/** The annotations that have some text in common with a range, each once. */
export function overlappedBy(range: Range, layer: Element): ExistingAnnotationRef[] {
  const refs = [...layer.querySelectorAll(SPAN)]
    .filter(span => range.intersectsNode(span) && sharedText(range, span))
    .map((span): ExistingAnnotationRef => ({
      id: span.getAttribute('data-annotation-id') ?? '',
      highlighted: span.hasAttribute('data-annotation-highlighted') ? 'true' : null,
    }));
  return [...new Map(refs.map(ref => [ref.id, ref])).values()];
}

/** A selection may begin at the very end of a span; that must not cost the annotation. */
function sharedText(range: Range, span: Element): string {
  const shared = span.ownerDocument.createRange();
  shared.selectNodeContents(span);
  if (span.contains(range.startContainer)) {
    shared.setStart(range.startContainer, range.startOffset);
  }
  if (span.contains(range.endContainer)) {
    shared.setEnd(range.endContainer, range.endOffset);
  }
  return shared.toString();
}

function isWrappable({ data, parentElement }: Text): boolean {
  // Inside a drawing, a formula or a text area, a span would make the text disappear.
  return /\S/.test(data) && !parentElement?.closest(`${IGNORE_TAGS}, svg, math, textarea`);
}
