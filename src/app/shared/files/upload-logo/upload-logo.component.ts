/*
 * Keeps one picture in a form of three fields that change together: the stored id, the address to
 * show and the file still to be uploaded. A chosen file is cropped first, and the result is then
 * written to all three at once. The shown address is read back from the form, so a value that the
 * parent sets appears in the same way.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import {
  SQUARE_IMAGE_TYPES,
  SquareImageService,
} from '@app/shared/media/image-crop-dialog/square-image.service';
import { InputFileMediaDirective } from '../media-input/input-file-media.directive';
import { OnFileChangeDirective } from '../media-input/on-file-change.directive';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The picture of a form: stored already, or chosen and still to be uploaded. */
export interface LogoFormValue {
  /** Empty for a picture that the server doesn't have yet. */
  mediaUUID: string | null;
  /**
   * For a stored picture its thumbnail, or else its full address; for a chosen one an object URL
   * that holds only in this page.
   */
  url: string | null;
  /**
   * Null unless a picture was chosen here.
   */
  imageFile: File | null;
}

/**
 * Has one control for each field of the value, so a field added there must get its control in the
 * function below before it compiles.
 */
export type LogoForm = FormGroup<{ [Field in keyof LogoFormValue]: FormControl<LogoFormValue[Field]> }>;

/**
 * These controls can be null: a reset gives null and not the empty text they start with, so both
 * mean that there is nothing.
 */
export const createLogoForm = (): LogoForm =>
  new FormGroup({
    mediaUUID: new FormControl(''),
    url: new FormControl(''),
    imageFile: new FormControl<File | null>(null),
  });

/** What the form holds for a stored picture, or for none. */
export const toLogoValue = (media?: MediaDTO): LogoFormValue => ({
  mediaUUID: media?.mediaUUID ?? '',
  url: media?.thumbnail ?? media?.url ?? '',
  imageFile: null,
});

/** Lets the user choose one picture that stands for a thing, cropped to a square. */
@Component({
  selector: 'trelva-upload-logo',
  imports: [
    AvatarComponent,
    InputFileMediaDirective,
    MatButton,
    OnFileChangeDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './upload-logo.component.html',
  styleUrl: './upload-logo.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadLogoComponent {
  private readonly images = inject(SquareImageService);

  readonly logoForm = input.required<LogoForm>();
  readonly buttonText = input.required<string>();
  readonly defaultIcon = input<IconName>();
  readonly titleInitial = input<string | null>();
  readonly showInitial = input(false, { transform: booleanAttribute });
  readonly isDisabled = input(false, { transform: booleanAttribute });
  readonly size = input<'medium' | 'large'>('medium');
  readonly recommendationText = input<string>();
  readonly isEnterpriseBackgroundColor = input(false, { transform: booleanAttribute });

  protected readonly accepted = SQUARE_IMAGE_TYPES;
  protected readonly url = computed(() => this.value()?.url);

  /**
   * The raw value includes disabled controls, which the plain value can leave out.
   */
  private readonly value = controlSignal(this.logoForm, form => form.getRawValue());
  /**
   * The object URL made last by this component. Addresses that come with the form are not kept
   * here, so they are never revoked.
   */
  private ownUrl?: string;

  /**
   * Without an image, as after a cancelled dialog, the form keeps its value and stays pristine.
   */
  protected async useImage(file: File): Promise<void> {
    const image = await this.images.crop(file);
    if (image) {
      this.take(image);
    }
  }

  /**
   * Releases the address of the picture chosen before, if there was one: the second choice revokes
   * the first one's URL and makes its own.
   */
  private take(imageFile: File): void {
    if (this.ownUrl) {
      URL.revokeObjectURL(this.ownUrl);
    }
    this.ownUrl = URL.createObjectURL(imageFile);
    this.logoForm().markAsDirty();
    // The empty id matters: uploadMediaIfNeeded returns an id that is there and would never look
    // at the new file.
    this.logoForm().setValue({ mediaUUID: '', url: this.ownUrl, imageFile });
  }
}
