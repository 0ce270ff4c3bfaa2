import { computed, inject, signal } from '@angular/core';
import { AbstractControl, FormControl, FormGroup } from '@angular/forms';
import type { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import { DraftsService } from '@app/shared/forms/drafts.service';
import type { Edited } from '@app/shared/forms/record/edited-form';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import type { PostControls } from './post-controls';

type PostForm<Files extends string> = AbstractControl & {
  controls: PostControls & Record<Files, FormControl<AttachmentItem[]>>;
};
type PostValue = ReturnType<FormGroup<PostControls>['getRawValue']>;

/** What is kept of a post while its editor is loaded anew: all but the files that aren't uploaded yet. */
interface Kept extends Edited<Partial<PostValue>> {
  missingFiles: string[];
}

/** The changes of a `RecordForm`. */
interface Changes {
  changes(): Edited<PostValue>;
  resume(changes: Edited<Partial<PostValue>>): void;
}

/** Lets what is written in the editor outlive a reload. Make it where `inject()` works. */
export class PostDraft<Files extends string> {
  private readonly drafts = inject(DraftsService);
  private readonly attached = controlSignal(
    () => this.files,
    ({ value }) => value.map(({ name }) => name),
  );
  private readonly lostFiles = signal<string[]>([]);

  /** The names of files that were chosen before the page was loaded anew, and are not attached again yet. */
  readonly missingFiles = computed(() =>
    this.lostFiles()
      .filter(name => !this.attached()?.includes(name))
      .join(', '),
  );

  constructor(
    private readonly form: PostForm<Files>,
    private readonly filesField: Files,
    private readonly record: Changes,
  ) {}

  private get files(): FormControl<AttachmentItem[]> {
    return this.form.controls[this.filesField];
  }

  /** Brings back what was kept under this name, and keeps it until the answered function is called. */
  keep(name: string): () => void {
    const kept = this.drafts.keep<Kept>(name, () => (this.form.dirty ? this.read() : undefined));
    if (kept) {
      this.restore(kept);
    }
    return () => this.drafts.release(name);
  }

  /** New files don't outlive a reload as the text does. */
  hasNewFiles(): boolean {
    const { imageFile } = this.form.controls.logo.getRawValue();
    return this.form.dirty && (!!imageFile || this.files.value.some(({ mediaUUID }) => !mediaUUID));
  }

  private read(): Kept {
    const { opened, edited } = this.record.changes();
    const { logo, ...value } = edited;
    return {
      opened,
      edited: {
        ...value,
        ...(logo.type !== 'UPLOAD' && { logo }),
        [this.filesField]: this.files.value.filter(({ mediaUUID }) => mediaUUID),
      },
      missingFiles: this.files.value.flatMap(({ mediaUUID, name = '' }) => (mediaUUID ? [] : name)),
    };
  }

  private restore({ opened, edited, missingFiles }: Kept): void {
    this.record.resume({ opened, edited });
    this.lostFiles.set(missingFiles);
  }
}
