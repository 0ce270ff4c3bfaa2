/*
 * Puts one button per dialog on a page, so that the shared dialogs can be tried out with fixed
 * sample data. A click runs the entry's open function, which hands a dialog component and its data
 * to the dialog service. Most entries ignore the outcome. The crop entries go further: they build
 * a sample photo, wait for the dialog's result and put it in a signal, from which the template
 * draws the cropped picture below the buttons.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { AcknowledgementDialogComponent } from '@app/shared/dialogs/acknowledgement-dialog.component';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DeleteDialogComponent } from '@app/shared/dialogs/delete-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { ImageCropDialogComponent } from '@app/shared/media/image-crop-dialog/image-crop-dialog.component';
import { PdfViewerDialogComponent } from '@app/shared/files/pdf-viewer-dialog/pdf-viewer-dialog.component';
import { PercentageProgressFilterDialogComponent } from '@app/shared/pickers/percentage-progress-filter-dialog/percentage-progress-filter-dialog.component';
import { UnsavedChangesDialogComponent } from '@app/shared/dialogs/unsaved-changes/unsaved-changes-dialog.component';
import { plainText } from '@app/core/language/text-key';
import { samplePdf, samplePhoto } from '../samples';
import { StateComponent } from '../state.component';

/**
 * Shared by both delete entries, so that the checkbox is the only difference between them.
 */
const MESSAGE =
  'Please confirm that you want to delete the selected user. All information related to this user will be deleted and can no longer be recovered.';

@Component({
  selector: 'trelva-dialogs-showcase',
  imports: [MatButton, StateComponent],
  template: `
    <trelva-state name="dialogs">
      @for (dialog of dialogs; track dialog.name) {
        <button matButton="outlined" (click)="dialog.open()">{{ dialog.name }}</button>
      }
    </trelva-state>
    @if (cropped(); as image) {
      <trelva-state name="cropped image">
        <img [alt]="image.name + ', ' + image.type" [src]="image.url" />
      </trelva-state>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class DialogsShowcase {
  private readonly service = inject(DialogService);

  /**
   * The template tracks the buttons by name, so each name must be unique. The open members are
   * arrow functions because the template calls dialog.open(): with an ordinary function, this
   * would be the entry and not the component, and this.service would be undefined.
   */
  protected readonly dialogs = [
    {
      name: 'confirmation',
      // The message is passed as a bare key with parameters, whereas the title and button wrap
      // literal text in plainText. The date carries markup, so this entry also shows how a
      // parameter containing tags is rendered.
      open: () =>
        this.service.open(ConfirmationDialogComponent, {
          data: {
            title: plainText('Keep the team?'),
            message: 'team_automatically_delete_message',
            messageParams: { expiryDate: '<b>3 Nov 2026</b>' },
            primaryButtonText: plainText('Keep'),
          },
        }),
    },
    {
      name: 'delete',
      open: () =>
        this.service.open(DeleteDialogComponent, {
          data: {
            title: plainText('Delete user'),
            message: plainText(MESSAGE),
            primaryButtonText: plainText('Delete'),
          },
        }),
    },
    {
      name: 'delete with checkbox',
      open: () =>
        this.service.open(DeleteDialogComponent, {
          data: {
            title: plainText('Delete user'),
            message: plainText(MESSAGE),
            showCheckbox: true,
            primaryButtonText: plainText('Delete'),
          },
        }),
    },
    {
      name: 'acknowledgement',
      open: () =>
        this.service.open(AcknowledgementDialogComponent, {
          data: {
            title: plainText('Not on this device'),
            message: plainText('Please open this video on a computer.'),
            buttonText: 'OK',
          },
        }),
    },
    {
      name: 'unsaved changes',
      open: () => this.service.open(UnsavedChangesDialogComponent),
    },
    { name: 'percentage filter', open: () => this.service.open(PercentageProgressFilterDialogComponent) },
    { name: 'crop', open: () => this.crop('cup.png', 'image/png') },
    { name: 'crop a WebP', open: () => this.crop('cup.webp', 'image/webp') },
    { name: 'crop and keep a WebP', open: () => this.crop('cup.webp', 'image/webp', true) },
    {
      name: 'PDF',
      open: () =>
        this.service.open(PdfViewerDialogComponent, {
          data: { url: samplePdf('The winter blend') },
        }),
    },
  ];

  /**
   * Undefined until a crop has returned a file, and the template leaves out the whole picture
   * block while it is.
   */
  protected readonly cropped = signal<{ name: string; type: string; url: string } | undefined>(undefined);

  /**
   * The two WebP entries differ only in keepsType, so comparing the type printed in the picture's
   * alt text shows what the flag changes.
   */
  private async crop(name: string, type: string, keepsType = false): Promise<void> {
    const imageFile = await samplePhoto(name, type);
    // The ratio is width to height: a crop 1600 pixels wide is 700 high.
    const file = await this.service.open(ImageCropDialogComponent, {
      data: { imageFile, aspectRatio: 16 / 7, keepsType },
    });
    // Without a file the signal becomes undefined, which also removes the picture of an earlier
    // crop.
    this.cropped.set(file && { name: file.name, type: file.type, url: URL.createObjectURL(file) });
  }
}
