/*
 * Builds the form behind the news filter from a given filter. What is typed to find a tag sits in
 * its own group, so the value of `main` holds filter fields alone.
 */
import { FormGroup } from '@angular/forms';
import { formControl } from '@app/shared/forms/field/form-control';
import { NO_FILTER, NewsFilter } from '../../data/news-filter';

/**
 * Creates the field with the unfiltered value and only then sets the current one, so the two may
 * differ. Without `initial` they are the same.
 */
const control = <Value>(value: Value, initial = value) => {
  const field = formControl(initial);
  field.setValue(value);
  return field;
};

/** The filter, and what is being typed to find a tag. */
export function newsFilterForm(filter: NewsFilter) {
  return new FormGroup({
    search: new FormGroup({ tag: control('') }),
    main: new FormGroup({
      tag: control(filter.tag, NO_FILTER.tag),
      target: control(filter.target, NO_FILTER.target),
      teams: control(filter.teams, NO_FILTER.teams),
      following: control(filter.following, NO_FILTER.following),
      attachmentTypes: control(filter.attachmentTypes, NO_FILTER.attachmentTypes),
      author: control(filter.author, NO_FILTER.author),
    }),
  });
}

export type NewsFilterForm = ReturnType<typeof newsFilterForm>;
