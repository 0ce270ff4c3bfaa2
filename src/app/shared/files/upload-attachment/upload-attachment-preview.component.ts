/*
 * Draws one attached file with its picture or icon, its name and size, and a button to remove it.
 * Everything shown comes from the inputs, and the card changes nothing itself: a click on the
 * button is only announced, and the owner has to take the file off its list.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { MimeIconComponent } from '../mime-icon.component';
import { FileSizeFormatPipe } from '@app/shared/text/pipes/file-size-format.pipe';
import { fileTypeOf } from '@app/shared/files/file-type';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The card of one attached file. */
@Component({
  selector: 'trelva-upload-attachment-preview',
  imports: [FileSizeFormatPipe, MatIconButton, MimeIconComponent, SvgIconComponent, TranslatePipe],
  template: `
    <div class="media">
      @if (isImage()) {
        @if (preview(); as address) {
          <img [src]="address" alt="" />
        }
      } @else {
        <trelva-mime-icon [filename]="title()" [mime]="type()" />
      }
    </div>
    <div class="information">
      <trelva-mime-icon [filename]="title()" [mime]="type()" simpleLineIcon />
      <span class="ellipsis" [title]="title()">{{ title() }}</span>
      <span class="details">{{ size() | fileSizeFormat }}</span>
    </div>
    @if (canDelete()) {
      <button
        matIconButton
        type="button"
        class="remove"
        [attr.aria-label]="('delete' | translate) + ' ' + title()"
        (click)="deleteAttachment.emit()"
      >
        <trelva-svg-icon icon="close--small" />
      </button>
    }
  `,
  styleUrl: './upload-attachment-preview.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadAttachmentPreviewComponent {
  /**
   * Decides the family while `title` is empty; with a title, the ending of the name does.
   */
  readonly type = input('');
  /**
   * Used for images only. An image without an address leaves its place empty and gets no large
   * icon instead.
   */
  readonly preview = input<string>();
  readonly title = input('');
  readonly size = input(0);
  readonly canDelete = input(true);

  /**
   * Carries no value, so the owner must know which card it listens to.
   */
  readonly deleteAttachment = output();

  /**
   * "cat.PNG" is an image even with an empty type. An unknown family counts as no image and goes
   * to the icon branch.
   */
  protected readonly isImage = computed(
    () => fileTypeOf({ fileName: this.title(), fileMime: this.type() }) === 'IMAGE',
  );
}
