/*
 * Shows file icons, the attachment field and the logo upload with fixed sample files. The class
 * prepares form controls for each state, and the template passes them to the components, which
 * read and change them. The logo uploads share two forms between four instances, so a change in
 * one instance reaches the other that holds the same form.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { LogoForm, UploadLogoComponent } from '@app/shared/files/upload-logo/upload-logo.component';
import { PICTURE } from '../samples';
import { StateComponent } from '../state.component';

/**
 * Only the first entry has a thumbnail, so a list shows files with and without a preview side by
 * side. Its long name tests how the text is fitted in.
 */
const FILES: AttachmentItem[] = [
  {
    mediaUUID: '1',
    name: 'The winter blend at the counter of our shop.png',
    size: 1_234_567,
    thumbnail: PICTURE,
  },
  { mediaUUID: '2', name: 'opening-hours.pdf', size: 84_000 },
  { mediaUUID: '3', name: 'grinder.mp4', size: 25_400_000 },
];

@Component({
  selector: 'trelva-files-showcase',
  imports: [MimeIconComponent, StateComponent, UploadAttachmentComponent, UploadLogoComponent],
  template: `
    <trelva-state name="kinds of files">
      @for (name of names; track name) {
        <trelva-mime-icon [filename]="name" />
        <trelva-mime-icon simpleLineIcon [filename]="name" />
      }
    </trelva-state>
    <trelva-state name="attachment: empty, one, several, disabled">
      @for (field of fields; track field) {
        <trelva-upload-attachment
          acceptFileTypes=".png, .jpg, .pdf, .mp4"
          allowClipboardPaste
          allowDragAndDrop
          [allowMultipleFiles]="field.value.length !== 1"
          [attachedFiles]="field"
        />
      }
    </trelva-state>
    <trelva-state name="logo">
      <trelva-upload-logo
        buttonText="browse_files"
        defaultIcon="image--medium"
        recommendationText="recommended_jpeg_format"
        [logoForm]="emptyLogo"
      />
      <trelva-upload-logo buttonText="browse_files" [logoForm]="logo" />
      <trelva-upload-logo buttonText="browse_files" size="large" [logoForm]="logo" />
      <trelva-upload-logo
        buttonText="browse_files"
        isDisabled
        showInitial
        titleInitial="Roastery team"
        [logoForm]="emptyLogo"
      />
    </trelva-state>
  `,
  styles: `
    trelva-upload-attachment {
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FilesShowcase {
  protected readonly names = ['a.pdf', 'a.docx', 'a.xlsx', 'a.pptx', 'a.mp4', 'a.png', 'a.mp3'];
  /**
   * The four fields start with no file, the PDF alone, all three files, and no file but disabled,
   * in the order the state's name gives. The template permits several files unless a field holds
   * exactly one, so at the start only the second field is limited to a single file.
   */
  protected readonly fields = [[], FILES.slice(1, 2), FILES, []].map(
    (files, index) =>
      new FormControl<AttachmentItem[]>({ value: files, disabled: index === 3 }, { nonNullable: true }),
  );
  protected readonly emptyLogo = logoForm(null);
  protected readonly logo = logoForm(PICTURE);
}

/**
 * Declared below the class that uses it, which works because the field initialisers run only when
 * a component is created, after the whole module has been evaluated. Only the address varies; the
 * identifier and the chosen file start as null.
 */
const logoForm = (url: string | null): LogoForm =>
  new FormGroup({
    mediaUUID: new FormControl<string | null>(null),
    url: new FormControl(url),
    imageFile: new FormControl<File | null>(null),
  });
