/*
 * Renders one file as a row with a link and a download button. The MIME type decides what the link
 * does: media types get an address and a gallery marker, while for others these attributes are
 * left out and the anchor leads nowhere. Only images with a tiny version show a preview, so videos
 * and sound keep the icon. The download takes a different way inside the mobile shell than in a
 * browser.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { saveFile } from '@app/shared/files/file/save-file';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';

/** A file of a channel: pictures, videos and sound open in the gallery, and everything can be downloaded. */
@Component({
  selector: 'trelva-chat-side-file',
  imports: [
    AsyncPipe,
    AsyncClickDirective,
    MatIconButton,
    MimeIconComponent,
    NgxDatePipe,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let name = file().name || ('file' | translate);
    <div class="row">
      <a
        rel="noopener"
        target="_blank"
        [attr.data-gallery]="galleryType() && 'channel-files'"
        [attr.href]="galleryType() && file().url"
        [attr.type]="galleryType()"
      >
        @if (galleryType()?.startsWith('image/') && file().tiny; as picture) {
          <img class="preview" loading="lazy" aria-hidden="true" [alt]="name" [src]="picture" />
        } @else {
          <trelva-mime-icon class="preview" simpleLineIcon [filename]="file().name" [mime]="file().mime" />
        }
        <span class="text">
          <span class="ellipsis">{{ name }}</span>
          <span class="details">{{ 'uploaded' | translate }} {{ file().timestamp | ngxDate | async }}</span>
        </span>
      </a>
      <button
        matIconButton
        type="button"
        [attr.aria-label]="('download' | translate) + ': ' + name"
        [trelvaAsyncClick]="download"
      >
        <trelva-svg-icon icon="download--medium" />
      </button>
    </div>
  `,
  styleUrl: './chat-side-file.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideFileComponent {
  private readonly api = inject(ChatApiService);
  private readonly shell = inject(ShellPluginsService);

  readonly file = input.required<MediaDTO>();
  /**
   * Needed for the download alone, as the API looks up a file within its channel.
   */
  readonly channelId = input.required<number>();

  /** None for a document, whose row is no link. Browsers play a QuickTime film only when told that it is MP4. */
  protected readonly galleryType = computed(() => {
    // A missing type becomes an empty text, which fails the test below and so counts as a
    // document.
    const { mime = '' } = this.file();
    // Null makes Angular remove the bound attributes. For example, "image/png" is returned as it
    // is, "video/quicktime" becomes "video/mp4" and "application/pdf" gives null.
    return /^(image|video|audio)\//.test(mime) ? mime.replace('video/quicktime', 'video/mp4') : null;
  });

  /**
   * An arrow function, because the template passes it to the click directive as a value and it
   * must keep its "this". It returns the pending work instead of subscribing, so the directive can
   * follow it.
   */
  protected readonly download = () => {
    const { mediaUUID, url = '', name = '' } = this.file();
    // The shell opens the file's address in its browser plugin; elsewhere the content is fetched
    // through the API and saved once it arrives.
    return isInMobileShell()
      ? this.shell.getBrowser().open({ url })
      : this.api
          .getMediaFromChannelUsingGET(this.channelId(), mediaUUID)
          .pipe(tap(file => saveFile(file, name)));
  };
}
