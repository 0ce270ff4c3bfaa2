/*
 * Takes an image file, checks it, has it cropped and puts the result into the parent's form.
 * `take` is the path for an offered file: a failed check or a dismissed crop dialog leaves the
 * form as it was. The cropped file is shown through an object URL that this component creates and
 * therefore also has to release. Removing a cover is left to the parent through `removeCover`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  booleanAttribute,
  inject,
  input,
  output,
} from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { selectUploadSizeLimits } from '@app/core/store';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FileService } from '@app/shared/files/file/file.service';
import { ClipboardPasteFileDirective } from '@app/shared/files/media-input/clipboard-paste-file.directive';
import { DragAndDropFileUploadDirective } from '@app/shared/files/media-input/drag-and-drop-file-upload.directive';
import { InputFileMediaDirective } from '@app/shared/files/media-input/input-file-media.directive';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import type { LogoForm } from '@app/shared/files/upload-logo/upload-logo.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Width to height, about 2.29: a cover 1600 wide is 700 high.
 */
const COVER_SHAPE = 16 / 7;

/** Lets the user choose, drop or paste the wide picture above a stream, and cut it to its shape. */
@Component({
  selector: 'trelva-upload-cover-component',
  imports: [
    ClipboardPasteFileDirective,
    DragAndDropFileUploadDirective,
    InputFileMediaDirective,
    KeepFocusDirective,
    MatButton,
    MatIconButton,
    OnFileChangeDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './upload-cover.component.html',
  styleUrl: './upload-cover.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadCoverComponent {
  private readonly dialogs = inject(DialogService);
  private readonly files = inject(FileService);
  private readonly limits = inject(Store).selectSignal(selectUploadSizeLimits);

  readonly coverForm = input.required<LogoForm>();
  /** File-name endings: ".jpg, .png". */
  readonly acceptFileTypes = input.required<string>();
  readonly buttonText = input<TextKey>('add_game_logo');
  readonly allowDragAndDrop = input(false, { transform: booleanAttribute });
  readonly allowClipboardPaste = input(false, { transform: booleanAttribute });

  readonly removeCover = output();

  protected readonly isLarge = isLargeScreen();
  /**
   * `getRawValue` also reads disabled controls, so the picture stays visible while the form is
   * disabled.
   */
  protected readonly url = controlSignal(this.coverForm, form => form.getRawValue().url);
  /**
   * The object URL made here last, kept apart from the form's `url`, which may also hold an
   * address that this component did not create and must not release.
   */
  private preview = '';

  constructor() {
    // The browser keeps the file's data in memory as long as its object URL lives. After this the
    // `url` in the form no longer loads, though `imageFile` still holds the picture.
    inject(DestroyRef).onDestroy(() => URL.revokeObjectURL(this.preview));
  }

  /** Of several files only the first counts. */
  protected async take(offered: Iterable<File>): Promise<void> {
    // An empty offer leaves `file` undefined, which the first test below catches before
    // `file.size` is read.
    const [file, another] = offered;
    // The tests run in order and stop at the first that fails, so a file over the size limit is
    // not tested for its type as well.
    if (
      !file ||
      this.files.isFileExceedUploadLimit(file.size, true, this.limits(), true) ||
      !this.files.isFileTypeValid(!!another, file, this.acceptFileTypes(), true)
    ) {
      return;
    }
    // The crop dialog's code is loaded when it is first needed. It gives back the cropped file, or
    // nothing if the user backs out.
    const imageFile = await this.dialogs.open(
      () =>
        import('@app/shared/media/image-crop-dialog/image-crop-dialog.component').then(
          m => m.ImageCropDialogComponent,
        ),
      { data: { imageFile: file, aspectRatio: COVER_SHAPE } },
    );
    if (imageFile) {
      // The old URL has to go before the field is overwritten, as nothing else remembers it. The
      // form gets the new one in the same turn, before the page is drawn again.
      URL.revokeObjectURL(this.preview);
      this.preview = URL.createObjectURL(imageFile);
      // `setValue` alone does not make a form dirty. Marking it first means that listeners to the
      // value already find it dirty.
      this.coverForm().markAsDirty();
      this.coverForm().setValue({ mediaUUID: '', url: this.preview, imageFile });
    }
  }
}
