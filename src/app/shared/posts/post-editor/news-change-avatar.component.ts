/*
 * Shows the picture that a post has now and a menu to replace it. The form passed in holds the
 * choice; this class keeps no copy, so the avatar, the menu entries and the disabled button are
 * all derived from that form. Each menu action ends in `change()`, directly for a stored picture
 * or none, and by way of cropping in `usePhoto()` for a chosen file. Nothing is uploaded here: a
 * new photo stays in the form as a `File` beside a temporary URL for the preview.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { MediaDTO } from '@app/api/model/media-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import {
  SQUARE_IMAGE_TYPES,
  SquareImageService,
} from '@app/shared/media/image-crop-dialog/square-image.service';
import { InputFileMediaDirective } from '@app/shared/files/media-input/input-file-media.directive';
import { OnFileChangeDirective } from '@app/shared/files/media-input/on-file-change.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NO_LOGO, PostLogo, PostLogoForm, toPostLogo } from './post-logo';

/** Chooses the picture beside a post: the author's, the company's, a new one or none. */
@Component({
  selector: 'trelva-news-change-avatar',
  imports: [
    AvatarComponent,
    InputFileMediaDirective,
    MatButton,
    MatMenuModule,
    OnFileChangeDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-avatar
      size="medium"
      [isCursorPointer]="false"
      [logoUrl]="logo()?.url"
      [titleText]="avatarDetails().screenName"
    />
    <div>
      <span class="field-label">{{ 'edit_image' | translate }}</span>
      <button matButton="outlined" type="button" [disabled]="isDisabled()" [matMenuTriggerFor]="menu">
        <trelva-svg-icon icon="image--small" />
        {{ 'change_image' | translate }}
      </button>
    </div>
    <mat-menu #menu="matMenu">
      @if (profileImage(); as image) {
        <button mat-menu-item type="button" (click)="change(image)">
          <trelva-svg-icon icon="user--small" />
          {{ 'use_profile_image' | translate }}
        </button>
      }
      @if (companyLogo(); as image) {
        <button mat-menu-item type="button" (click)="change(image)">
          <trelva-svg-icon icon="subsidiary--small" />
          {{ 'use_company_logo' | translate }}
        </button>
      }
      <button
        mat-menu-item
        type="button"
        trelvaInputFileMedia
        [acceptFileTypes]="accepted"
        [inputFileElement]="file"
        [mediaType]="['FILE', 'CAMERA']"
      >
        <trelva-svg-icon icon="image--small" />
        {{ 'select_a_photo' | translate }}
      </button>
      @if (logo()?.type) {
        <button mat-menu-item type="button" (click)="change(none)">
          <trelva-svg-icon icon="remove--small" />
          {{ 'disable_image' | translate }}
        </button>
      }
    </mat-menu>
    <input #file hidden type="file" [accept]="accepted" (trelvaOnFileChange)="usePhoto($event.file)" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsChangeAvatarComponent {
  private readonly images = inject(SquareImageService);

  readonly parentForm = input.required<PostLogoForm>();
  /** Whose profile picture is offered, and whose initials stand for a missing one. */
  readonly avatarDetails = input.required<{ screenName?: string; avatar?: MediaDTO }>();
  readonly enterpriseDetails = input.required<{ id?: number; logo?: MediaDTO }>();

  protected readonly accepted = SQUARE_IMAGE_TYPES;
  protected readonly none = NO_LOGO;
  protected readonly logo = controlSignal(this.parentForm, form => form.getRawValue());
  protected readonly isDisabled = controlSignal(this.parentForm, form => form.disabled);
  protected readonly profileImage = computed(() => {
    const { avatar } = this.avatarDetails();
    return avatar && this.logo()?.type !== 'PROFILE' ? toPostLogo(avatar, 'PROFILE') : undefined;
  });
  protected readonly companyLogo = computed(() => {
    const { logo } = this.enterpriseDetails();
    return logo && this.logo()?.type !== 'COMPANY' ? toPostLogo(logo, 'COMPANY') : undefined;
  });

  /**
   * The object URL of the latest cropped photo. The browser keeps the file's data reachable as
   * long as such a URL isn't revoked, so one is held at a time and given back on replacement or
   * destruction.
   */
  private ownUrl = '';

  constructor() {
    inject(DestroyRef).onDestroy(() => URL.revokeObjectURL(this.ownUrl));
  }

  protected async usePhoto(photo: File): Promise<void> {
    const imageFile = await this.images.crop(photo);
    // Without a file from the cropping the form and the former preview stay as they were.
    if (imageFile) {
      // The former URL must go before the field is overwritten, since nothing else remembers it.
      URL.revokeObjectURL(this.ownUrl);
      this.ownUrl = URL.createObjectURL(imageFile);
      // The type 'UPLOAD' matches neither 'PROFILE' nor 'COMPANY', so both stored pictures are
      // offered again where they exist.
      this.change({ uuid: '', url: this.ownUrl, type: 'UPLOAD', imageFile });
    }
  }

  protected change(logo: PostLogo): void {
    // Dirty first: those who listen to the value look at the flag.
    this.parentForm().markAsDirty();
    // `setValue` on a group throws if a field is missing, so a logo has to carry all four, also
    // those that are null.
    this.parentForm().setValue(logo);
  }
}
