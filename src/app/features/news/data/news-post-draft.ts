import type { NewsPostForm } from './news-post-form';

type FormValue = ReturnType<NewsPostForm['getRawValue']>;

/** What is kept of a post while its editor is loaded anew: all but the files that aren't uploaded yet. */
export type PostDraft = Partial<Omit<FormValue, 'scheduleTimestamp' | 'timestamp'>>;

/** Nothing while there are no changes. */
export function toDraft(form: NewsPostForm): PostDraft | undefined {
  if (!form.dirty) {
    return undefined;
  }
  const { scheduleTimestamp: _, timestamp: __, logo, attachedFiles, ...value } = form.getRawValue();
  return {
    ...value,
    attachedFiles: attachedFiles.filter(({ mediaUUID }) => mediaUUID),
    ...(logo.type !== 'UPLOAD' && { logo }),
  };
}

export function restoreDraft(form: NewsPostForm, { scheduledTimestampForm, ...draft }: PostDraft): void {
  form.patchValue(draft);
  if (scheduledTimestampForm?.date) {
    // Dates were kept as text.
    form.patchValue({
      scheduledTimestampForm: { ...scheduledTimestampForm, date: new Date(scheduledTimestampForm.date) },
    });
  }
  form.markAsDirty();
}
