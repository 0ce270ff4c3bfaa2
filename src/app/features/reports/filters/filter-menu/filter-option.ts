import { ObservableInput } from 'rxjs';

/** Something that a report can be narrowed to. */
export interface FilterOption<Type extends string = string> {
  type: Type;
  id: number;
  name: string;
  /** Shows a round picture before the name: this one, or the initials. */
  avatar?: { url?: string };
}

export type FilterSearch<Type extends string, Option extends FilterOption<Type> = FilterOption<Type>> = (
  type: Type,
  text: string,
  page: number,
) => ObservableInput<Option[]>;
