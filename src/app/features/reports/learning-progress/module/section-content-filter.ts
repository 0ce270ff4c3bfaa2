import { FormControl } from '@angular/forms';

export type ModulePart = 'SECTION' | 'CONTENT';

/** What of a module a report is about. */
export interface SectionContentFilter {
  type: 'ALL' | ModulePart;
  id: number | null;
  /** For "ALL" a translation key. */
  name: string;
}

const ENTIRE_MODULE: SectionContentFilter = { type: 'ALL', id: null, name: 'entire_module' };

/** A reset brings back the whole module. */
export function createSectionContentFilter(chosen = ENTIRE_MODULE): FormControl<SectionContentFilter> {
  const control = new FormControl(ENTIRE_MODULE, { nonNullable: true });
  control.setValue(chosen);
  return control;
}

export interface PartQuery {
  sectionId?: number;
  learningContentId?: number;
}

export function toPartQuery({ type, id }: SectionContentFilter): PartQuery {
  return id === null ? {} : type === 'SECTION' ? { sectionId: id } : { learningContentId: id };
}
