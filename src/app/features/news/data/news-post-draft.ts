import type { NewsPostForm } from './news-post-form';

type FormValue = ReturnType<NewsPostForm['getRawValue']>;

/** What is kept of a post while its editor is loaded anew: all but the files that aren't uploaded yet. */
export interface PostDraft {
  value: Partial<Omit<FormValue, 'scheduleTimestamp' | 'timestamp'>>;
  missingFiles: string[];
}

/** Nothing while there are no changes. */
export function toDraft(form: NewsPostForm): PostDraft | undefined {
  if (!form.dirty) {
    return undefined;
  }
  const { scheduleTimestamp: _, timestamp: __, logo, attachedFiles, ...value } = form.getRawValue();
  return {
    value: {
      ...value,
      attachedFiles: attachedFiles.filter(({ mediaUUID }) => mediaUUID),
      ...(logo.type !== 'UPLOAD' && { logo }),
    },
    missingFiles: attachedFiles.flatMap(({ mediaUUID, name = '' }) => (mediaUUID ? [] : name)),
  };
}

export function restoreDraft(form: NewsPostForm, { value }: PostDraft): void {
  const { scheduledTimestampForm, ...draft } = value;
  form.patchValue(draft);
  if (scheduledTimestampForm?.date) {
    // Dates were kept as text.
    form.patchValue({
      scheduledTimestampForm: { ...scheduledTimestampForm, date: new Date(scheduledTimestampForm.date) },
    });
  }
  form.markAsDirty();
}
