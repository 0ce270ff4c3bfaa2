import { signal } from '@angular/core';
import { ALL_CONTENT } from './sections';

interface SectionTicks {
  /** The section's own box, which can be ticked before its contents were ever loaded. */
  checked: boolean;
  contents: ReadonlyMap<number, boolean>;
}

const UNTICKED: SectionTicks = { checked: false, contents: new Map() };

/** What is ticked in a module's structure for a batch change: whole sections, and single contents. */
export class ContentSelection {
  private readonly sections = signal<ReadonlyMap<number, SectionTicks>>(new Map());

  isChecked(sectionId: number): boolean {
    return this.of(sectionId).checked;
  }

  isIndeterminate(sectionId: number): boolean {
    return !this.isChecked(sectionId) && tickedIn(this.of(sectionId)).length > 0;
  }

  isTicked(sectionId: number, contentId: number): boolean {
    return !!this.of(sectionId).contents.get(contentId);
  }

  tickSection(sectionId: number, checked: boolean): void {
    const ids = [...this.of(sectionId).contents.keys()];
    this.set(sectionId, { checked, contents: new Map(ids.map(id => [id, checked])) });
  }

  tickContent(sectionId: number, contentId: number, isTicked: boolean): void {
    this.setContents(sectionId, new Map(this.of(sectionId).contents).set(contentId, isTicked));
  }

  /** Forgets the contents that have left a section; those seen for the first time follow its box. */
  listContents(sectionId: number, contentIds: number[]): void {
    const { checked, contents } = this.of(sectionId);
    this.setContents(sectionId, new Map(contentIds.map(id => [id, contents.get(id) ?? checked])));
  }

  dropContent(sectionId: number, contentId: number): void {
    const ids = [...this.of(sectionId).contents.keys()];
    this.listContents(
      sectionId,
      ids.filter(id => id !== contentId),
    );
  }

  /** Forgets the sections that are gone. */
  listSections(sectionIds: number[]): void {
    this.sections.set(new Map(sectionIds.map(id => [id, this.of(id)])));
  }

  clear(): void {
    [...this.sections().keys()].forEach(sectionId => this.tickSection(sectionId, false));
  }

  /** A whole section goes by its id; the server knows the module's own list only by its contents. */
  toIds(): { sectionIds: number[]; contentIds: number[] } {
    const sections = [...this.sections()];
    return {
      sectionIds: sections.filter(([, { checked }]) => checked).map(([id]) => id),
      contentIds: sections.flatMap(([id, ticks]) =>
        ticks.checked && id !== ALL_CONTENT.id ? [] : tickedIn(ticks),
      ),
    };
  }

  private of(sectionId: number): SectionTicks {
    return this.sections().get(sectionId) ?? UNTICKED;
  }

  private setContents(sectionId: number, contents: SectionTicks['contents']): void {
    this.set(sectionId, { checked: contents.size > 0 && [...contents.values()].every(Boolean), contents });
  }

  private set(sectionId: number, ticks: SectionTicks): void {
    this.sections.update(sections => new Map(sections).set(sectionId, ticks));
  }
}

const tickedIn = ({ contents }: SectionTicks) => [...contents.keys()].filter(id => contents.get(id));
