/*
 * Edits a page's title, details and one medium, and turns them into the fields that the base class
 * saves. Three sources feed the signals: `mediaTemp` with a file just chosen, `attachment` with
 * what the server has, and the two link fields of the form. `file`, `link` and `badPlatform` are
 * derived from them and decide what is locked, previewed and savable. On saving, the base class
 * calls `prepare`, which uploads a new file or link into `attachment` and then reads the fields
 * from there.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VimeoService } from '@app/shared/media/vimeo.service';
import { YouTubeService } from '@app/shared/media/youtube-player/youtube.service';
import { TranslatePipe } from '@ngx-translate/core';
import { FileUploadFormComponent } from '../media/file-upload-form.component';
import { NewItem } from '@app/core/rest/game-rest';
import { ItemAttachmentPhonePreviewComponent } from '../preview/item-attachment-phone-preview.component';
import { GameItem, PICTURE_ENDINGS, PICTURE_TYPES, VIDEO_TYPES } from './game-item';
import { GameItemFrameComponent } from './game-item-frame.component';

/**
 * These names serve as media locations, as names of form controls and as keys of `platforms`, so
 * the three must stay the same.
 */
const PLATFORMS = ['YOUTUBE', 'VIMEO'] as const;
const AUDIO_TYPES = 'audio/mpeg, audio/mp3, audio/mp4, audio/x-m4a, audio/wav, audio/x-wav, audio/m4a';
const OFFICE_ENDINGS = '.doc, .docx, .xls, .xlsx, .ppt, .pptx';

const isLink = (media?: MediaDTO | null) => PLATFORMS.some(platform => platform === media?.mediaLocation);

/** The dialog of a page with one medium: a file, or a link to a video on YouTube or Vimeo. */
@Component({
  selector: 'trelva-game-item-attachment',
  imports: [
    FileUploadFormComponent,
    FormControlErrorComponent,
    FormSimpleInputComponent,
    GameItemFrameComponent,
    ItemAttachmentPhonePreviewComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './game-item-attachment.component.html',
  styleUrl: '../step.scss',
  styles: `
    .details {
      display: flex;
      align-items: center;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameItemAttachmentComponent extends GameItem {
  private readonly platforms = { YOUTUBE: inject(YouTubeService), VIMEO: inject(VimeoService) };

  protected readonly allowed = `${PICTURE_ENDINGS}, .pdf, .webm, .mp4, .mov, .mp3, .wav, .m4a, ${OFFICE_ENDINGS}`;
  protected readonly accept = `application/pdf, ${PICTURE_TYPES}, ${VIDEO_TYPES}, ${AUDIO_TYPES}, ${OFFICE_ENDINGS}`;

  /** The file or link that the server has. */
  private readonly attachment = signal(this.data.item.attachment);

  /**
   * `linkField` reads `attachment`, so that signal has to be declared before the form.
   */
  protected readonly form = new FormGroup({
    title: new FormControl(this.data.item.title ?? '', { nonNullable: true }),
    details: new FormControl(this.data.item.details ?? '', { nonNullable: true }),
    YOUTUBE: this.linkField('YOUTUBE'),
    VIMEO: this.linkField('VIMEO'),
  });
  /**
   * The raw value includes disabled controls, so a link field still counts after the effect below
   * has locked it.
   */
  private readonly value = controlSignal(
    () => this.form,
    form => form.getRawValue(),
  );

  /**
   * A file just chosen hides the stored one. A stored link is no file, so it gives null here and
   * leaves the link fields open.
   */
  protected readonly file = computed(
    () => this.mediaTemp() ?? (isLink(this.attachment()) ? null : this.attachment()),
  );
  /**
   * The first field with more than spaces wins, YOUTUBE before VIMEO.
   */
  protected readonly link = computed(() =>
    PLATFORMS.map(mediaLocation => ({ mediaLocation, url: this.value()?.[mediaLocation].trim() ?? '' })).find(
      ({ url }) => url,
    ),
  );
  /**
   * The effect depends on this rather than on `link`, so that typing further characters into the
   * same field doesn't run it again.
   */
  private readonly linkedPlatform = computed(() => this.link()?.mediaLocation);
  /**
   * The stored address isn't checked again: an unchanged link never blocks saving, even if the
   * platform's service would refuse it.
   */
  protected readonly badPlatform = computed(() => {
    const link = this.link();
    const isBad =
      link && link.url !== this.attachment()?.url && !this.platforms[link.mediaLocation].validURL(link.url);
    return isBad ? link.mediaLocation : undefined;
  });

  protected readonly canSave = computed(() => !!this.file() || (!!this.link() && !this.badPlatform()));
  /**
   * A file that isn't uploaded yet has no attachment to show, so the preview gets null for it.
   */
  protected readonly preview = computed(() => ({
    ...this.value(),
    attachment: this.link() ?? (this.file() && !this.mediaTemp() ? this.attachment() : null),
  }));

  /**
   * Read once while the fields are initialised, so it must stay below `attachment`, `form` and
   * `link`.
   */
  protected readonly opened = this.written();

  constructor() {
    super();
    // A page has one medium: whichever is given locks the others.
    effect(() => {
      const [hasFile, linked] = [!!this.file(), this.linkedPlatform()];
      // Enabling and disabling makes the form emit; what its listeners read meanwhile must not
      // become a dependency of the effect.
      untracked(() => {
        for (const platform of PLATFORMS) {
          // With a link in YOUTUBE, that field stays enabled and VIMEO is disabled; with a file,
          // both are disabled.
          this.form.controls[platform][hasFile || (linked && linked !== platform) ? 'disable' : 'enable']();
        }
        if (linked) {
          this.incorrectMedia.set(false);
        }
      });
    });
  }

  protected removeMedia(): void {
    // Both have to go: with `mediaTemp` alone cleared, `file` would fall back to the stored one.
    this.mediaTemp.set(undefined);
    this.attachment.set(null);
  }

  protected async prepare(): Promise<Partial<NewItem>> {
    const [file, link, stored] = [this.mediaTemp(), this.link(), this.attachment()];
    const isNewLink = link && (link.url !== stored?.url || link.mediaLocation !== stored.mediaLocation);
    if (file) {
      this.attachment.set(await this.rest.uploadMedia(file));
      // If the upload throws, this isn't reached and the file stays chosen. If a later step fails,
      // the next try finds no file here and uses the stored attachment.
      this.mediaTemp.set(undefined);
    } else if (isNewLink) {
      const { url, mediaLocation } = link;
      // Fields in the server's answer take precedence over the `mediaLocation` given here.
      this.attachment.set({ mediaLocation, ...(await this.rest.uploadMediaUrl(url, mediaLocation)) });
    }
    return this.written();
  }

  /**
   * Gives the same set of fields for `opened` and for `prepare`. The link's keys are there even
   * when undefined, because the base class spreads the result over the item and a missing key
   * would keep the old value.
   */
  private written(): Partial<NewItem> {
    const { title, details } = this.form.getRawValue();
    const link = this.link();
    return {
      ...{ title, details, attachment: this.attachment(), explanationMedia: null },
      // Also without one: the link of an earlier try must not stand beside a file.
      ...{ externalUrl: link?.url, externalUrlType: link?.mediaLocation },
    };
  }

  private linkField(platform: (typeof PLATFORMS)[number]): FormControl<string> {
    const stored = this.attachment();
    return new FormControl((stored?.mediaLocation === platform && stored.url) || '', { nonNullable: true });
  }
}
