/*
 * Checks the files that a user picks and keeps them in the form control that the parent passes in.
 * The control is where the list lives: what is shown is derived from it, and both adding and
 * removing end in one method that writes a new array back. A choice first passes the limit for the
 * total, then each file is checked by itself, and images that are taken get an object URL as
 * preview. Removing an item releases its preview again.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { selectTotalAttachmentsSizeLimit, selectUploadSizeLimits } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FileService, isImageMimeType } from '../file/file.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { ClipboardPasteFileDirective } from '../media-input/clipboard-paste-file.directive';
import { DragAndDropFileUploadDirective } from '../media-input/drag-and-drop-file-upload.directive';
import { InputFileMediaDirective } from '../media-input/input-file-media.directive';
import { OnFileChangeDirective } from '../media-input/on-file-change.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AttachmentItem, PickedFile } from './attachment-item';
import { UploadAttachmentPreviewComponent } from './upload-attachment-preview.component';

/** The attachments of a form: chosen, dropped or pasted, checked, and kept until the form uploads them. */
@Component({
  selector: 'trelva-upload-attachment',
  imports: [
    ClipboardPasteFileDirective,
    DragAndDropFileUploadDirective,
    InputFileMediaDirective,
    MatButton,
    OnFileChangeDirective,
    SvgIconComponent,
    TranslatePipe,
    UploadAttachmentPreviewComponent,
  ],
  templateUrl: './upload-attachment.component.html',
  styleUrl: './upload-attachment.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadAttachmentComponent {
  private readonly files = inject(FileService);
  private readonly store = inject(Store);

  readonly attachedFiles = input.required<FormControl<AttachmentItem[]>>();
  readonly labelText = input<string>();
  readonly allowMultipleFiles = input(false, { transform: booleanAttribute });
  readonly acceptFileTypes = input<string>();
  readonly hasMaxUploadSize = input(false, { transform: booleanAttribute });
  readonly buttonText = input('browse_files');
  readonly allowDragAndDrop = input(false, { transform: booleanAttribute });
  readonly allowClipboardPaste = input(false, { transform: booleanAttribute });

  protected readonly isLarge = isLargeScreen();
  /**
   * Reads a field that is declared further down. That works because the function runs on the first
   * read, when all fields are set.
   */
  protected readonly items = computed(() => this.value() ?? []);
  /**
   * Takes the input itself as an argument, so the input has to be declared above.
   */
  protected readonly isDisabled = controlSignal(this.attachedFiles, control => control.disabled);

  private readonly value = controlSignal(this.attachedFiles, control => control.value);
  private readonly limits = this.store.selectSignal(selectUploadSizeLimits);
  private readonly totalLimit = this.store.selectSignal(selectTotalAttachmentsSizeLimit);

  protected attachAll(files: Iterable<File>): void {
    this.attach([...files]);
  }

  protected remove(index: number): void {
    // A copy, because splicing the control's own array would change its value without telling
    // anyone.
    const items = [...this.items()];
    const [removed] = items.splice(index, 1);
    // An object URL keeps its file in memory until it is revoked. Items without a preview have
    // none to release.
    if (removed?.preview) {
      URL.revokeObjectURL(removed.preview);
    }
    this.change(items);
  }

  /**
   * Without accepted types nothing is attached. The total is checked only where files add up, as a
   * single file replaces the one before. It counts all that were picked, even those that would be
   * refused one by one: with 18 MB attached and a limit of 20 MB, picking 1 MB and 2 MB attaches
   * neither.
   */
  private attach(picked: PickedFile[]): void {
    const accepted = this.acceptFileTypes();
    const current = this.items();
    const isSeveral = this.allowMultipleFiles();
    if (
      !accepted ||
      this.isDisabled() ||
      (isSeveral && this.files.isFilesExceedSubmissionLimit([...current, ...picked], this.totalLimit()))
    ) {
      return;
    }
    const files = picked.filter(file => this.isAllowed(file, accepted, picked.length > 1));
    // Leaves the control untouched, so a refused file doesn't push out the one attached before.
    if (!files.length) {
      return;
    }
    // The first of those that passed, not of those picked: after a refused file, the second one is
    // taken.
    const taken = isSeveral ? files : files.slice(0, 1);
    // The preview is set on the File itself, which thereby stays what the form can upload. Files
    // that were cut off above get no URL, as nothing would release it.
    for (const file of taken.filter(({ type }) => isImageMimeType(type))) {
      file.preview = URL.createObjectURL(file);
    }
    this.change(isSeveral ? [...current, ...taken] : taken);
  }

  /**
   * Stops at the first check that fails, so an image over the limit is refused for its size and
   * its type is no longer looked at. Without a maximum size, the limits aren't consulted at all.
   */
  private isAllowed(file: File, accepted: string, isOneOfSeveral: boolean): boolean {
    const isTooLarge =
      this.hasMaxUploadSize() &&
      this.files.isFileExceedUploadLimit(file.size, isImageMimeType(file.type), this.limits(), true);
    return (
      !isTooLarge &&
      !this.files.isFileEmpty(file, true) &&
      this.files.isFileTypeValid(isOneOfSeveral, file, accepted, true)
    );
  }

  private change(items: AttachmentItem[]): void {
    // Dirty first: those who listen to the value look at the flag.
    this.attachedFiles().markAsDirty();
    this.attachedFiles().setValue(items);
  }
}
