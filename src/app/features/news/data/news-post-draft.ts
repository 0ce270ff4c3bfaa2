import { computed, inject, signal } from '@angular/core';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import type { NewsPostForm } from './news-post-form';

type FormValue = ReturnType<NewsPostForm['getRawValue']>;

/** What is kept of a post while its editor is loaded anew: all but the files that aren't uploaded yet. */
interface PostDraft {
  value: Partial<Omit<FormValue, 'scheduleTimestamp' | 'timestamp'>>;
  missingFiles: string[];
}

/** Lets what is written in the editor outlive a reload. Make it where `inject()` works. */
export class NewsPostDraft {
  private readonly drafts = inject(DraftsService);
  private readonly attached = controlSignal(
    () => this.form.controls.attachedFiles,
    ({ value }) => value.map(({ name }) => name),
  );
  private readonly lostFiles = signal<string[]>([]);

  /** The names of files that were chosen before the page was loaded anew, and are not attached again yet. */
  readonly missingFiles = computed(() =>
    this.lostFiles()
      .filter(name => !this.attached()?.includes(name))
      .join(', '),
  );

  constructor(private readonly form: NewsPostForm) {}

  /** Brings back what was kept of this post, and keeps it until the answered function is called. */
  keep(messageId: number | undefined): () => void {
    const name = `post ${messageId ?? ''}`;
    const draft = this.drafts.keep<PostDraft>(name, () => toDraft(this.form));
    if (draft) {
      restoreDraft(this.form, draft);
      this.lostFiles.set(draft.missingFiles);
    }
    return () => this.drafts.release(name);
  }

  /** New files don't outlive a reload as the text does, so the browser asks first. */
  protectFiles(unload: Event): void {
    const { attachedFiles, logo } = this.form.getRawValue();
    const isWriting = this.form.dirty && this.drafts.isOwnerHere();
    if (isWriting && (logo.imageFile || attachedFiles.some(({ mediaUUID }) => !mediaUUID))) {
      unload.preventDefault();
    }
  }
}

/** Nothing while there are no changes. */
function toDraft(form: NewsPostForm): PostDraft | undefined {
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

function restoreDraft(form: NewsPostForm, { value }: PostDraft): void {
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
