/** A stretch of a layer's text, by its characters. Marks don't change the text, so it outlasts them. */
export interface Passage {
  start: number;
  end: number;
}

/** The text of an element as one string, and the nodes that hold it. Only `cut` may split them meanwhile. */
export class LayerText {
  readonly nodes: Text[] = [];
  readonly text: string = '';
  /** Where each node begins. */
  private readonly starts: number[] = [];

  constructor(private readonly layer: Element) {
    const walker = layer.ownerDocument.createTreeWalker(layer, NodeFilter.SHOW_TEXT);
    for (let node; (node = walker.nextNode() as Text | null);) {
      this.nodes.push(node);
      this.starts.push(this.text.length);
      this.text += node.data;
    }
  }

  startOf(node: Text): number {
    return this.starts[this.nodes.indexOf(node)] ?? 0;
  }

  /** The nodes that hold exactly this passage; those that reach beyond it are split. */
  cut({ start, end }: Passage): Text[] {
    return this.nodes.slice(this.splitAt(start), this.splitAt(end));
  }

  /** The top of the passage's first visible character in the viewport. */
  topOf({ start, end }: Passage): number {
    const first = start + Math.max(this.text.slice(start, end).search(/\S/), 0);
    const place = this.placeOf(first);
    const [node, nodeStart = 0] = [this.nodes[place], this.starts[place]];
    const range = this.layer.ownerDocument.createRange();
    if (node) {
      range.setStart(node, first - nodeStart);
      range.setEnd(node, first - nodeStart + 1);
    }
    return range.getBoundingClientRect().top;
  }

  /** The place of the node that begins at this character. */
  private splitAt(offset: number): number {
    const place = this.placeOf(offset);
    const [node, start = 0] = [this.nodes[place], this.starts[place]];
    if (!node || offset === start) {
      return place;
    }
    if (offset < start + node.length) {
      this.nodes.splice(place + 1, 0, node.splitText(offset - start));
      this.starts.splice(place + 1, 0, offset);
    }
    return place + 1;
  }

  /** The place of the node that holds this character. */
  private placeOf(offset: number): number {
    let [low, high] = [0, this.starts.length - 1];
    while (low < high) {
      const middle = Math.ceil((low + high) / 2);
      [low, high] = (this.starts[middle] ?? 0) <= offset ? [middle, high] : [low, middle - 1];
    }
    return low;
  }
}

/** Where a range stands in the text of a layer. */
export function passageOf(range: Range, layer: Element): Passage {
  const before = layer.ownerDocument.createRange();
  before.setStart(layer, 0);
  before.setEnd(range.startContainer, range.startOffset);
  const start = before.toString().length;
  return { start, end: start + range.toString().length };
}
