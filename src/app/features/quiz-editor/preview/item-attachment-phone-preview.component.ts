import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VideoComponent } from '@app/shared/media/video.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MediaPreviewComponent, mimeOf } from '../media/media-preview.component';
import { PhoneFrameComponent } from './phone-frame.component';

/** A page with a medium, roughly as a learner's phone shows it. */
@Component({
  selector: 'trelva-item-attachment-phone-preview',
  imports: [
    LoadingSpinnerComponent,
    MediaPreviewComponent,
    MimeIconComponent,
    PhoneFrameComponent,
    SvgIconComponent,
    TranslatePipe,
    VideoComponent,
  ],
  template: `
    @let stored = item().attachment;
    <trelva-phone-frame>
      <p class="title">{{ item().title }}</p>
      <p>{{ item().details }}</p>
      @if (isSaving() && !stored?.mediaUUID) {
        <trelva-loading-spinner class="medium" hideText />
      } @else if (showVideo() && mime().startsWith('video/') && stored?.url; as url) {
        <trelva-video [poster]="stored?.large" [url]="url" />
      } @else if (mime().startsWith('application/')) {
        <trelva-mime-icon
          class="medium"
          size="largest"
          [filename]="(mediaTemp() ?? stored)?.name"
          [mime]="mime()"
        />
      } @else if (mime().startsWith('audio/')) {
        <div class="medium"><trelva-svg-icon icon="audio--medium" size="largest" /></div>
      } @else {
        <trelva-media-preview class="medium" [media]="stored" [temp]="mediaTemp()" />
      }
      <p class="action">{{ 'next' | translate }}</p>
    </trelva-phone-frame>
  `,
  styleUrl: './phone-preview.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemAttachmentPhonePreviewComponent {
  /** A link that is typed and not yet stored is an attachment without an id. */
  readonly item = input.required<{
    title?: string;
    details?: string;
    attachment?: Partial<MediaDTO> | null;
  }>();
  /** A file that is chosen and not yet uploaded. */
  readonly mediaTemp = input<File>();
  readonly showVideo = input(false, { transform: booleanAttribute });
  readonly isSaving = input(false);

  protected readonly mime = computed(() => {
    const file = this.mediaTemp();
    return file ? mimeOf(file) : (this.item().attachment?.mime ?? '');
  });
}
