/*
 * Draws the quoted message in one of two forms, chosen by isRepliedMessage. In an answer it adds
 * the time and shows media at medium size; above the composer it leaves out the time, uses small
 * media and adds a button to cancel the reply. A deleted message shows its notice in place of any
 * content, even if text or media are still in the data. Otherwise text and media are tested
 * separately, so either can stand alone, and long text is cut after three lines.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MessageDTO } from '@app/api/model/message-dto';
import { ChatMessageMediaComponent } from '@app/shared/chat/message-content/chat-message-media.component';
import { ChatMessageTextComponent } from '@app/shared/chat/message-content/chat-message-text.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatMessageDeletedComponent } from './chat-message-deleted.component';

/** A quoted message: in the answer to it, or above the composer while that is being written. */
@Component({
  selector: 'trelva-chat-message-parent-message',
  imports: [
    AsyncPipe,
    ChatMessageDeletedComponent,
    ChatMessageMediaComponent,
    ChatMessageTextComponent,
    MatIconButton,
    NgxDatePipe,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let quoted = message();
    <blockquote>
      <p>
        <b>{{ quoted.user?.userId === currentUserId() ? ('you' | translate) : quoted.user?.screenName }}</b>
        @if (isRepliedMessage()) {
          • {{ quoted.timestamp | ngxDate: 'shortTime' | async }}
        }
      </p>
      @if (quoted.deleted) {
        <trelva-chat-message-deleted [currentUserId]="currentUserId()" [deletedBy]="quoted.deletedBy" />
      } @else {
        @if (quoted.message) {
          <trelva-chat-message-text [message]="quoted" />
        }
        @if (quoted.attachedMedia?.length) {
          <trelva-chat-message-media
            isParentMsg
            [medias]="quoted.attachedMedia"
            [size]="isRepliedMessage() ? 'medium' : 'small'"
          />
        }
      }
    </blockquote>
    @if (!isRepliedMessage()) {
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'cancel_reply' | translate"
        (click)="removeMessage.emit()"
      >
        <trelva-svg-icon icon="remove--small" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-medium);
    }

    blockquote {
      display: grid;
      flex: 1;
      min-width: 0;
      margin: 0;
      padding-inline-start: 10px;
      border-inline-start: 3px solid var(--mat-sys-outline);
    }

    b {
      font: var(--mat-sys-title-small);
    }

    trelva-chat-message-text {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
    }

    trelva-chat-message-media {
      margin-block-start: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageParentMessageComponent {
  /**
   * Required, because the template reads its fields without a check; only its user may be absent,
   * which leaves the name blank.
   */
  readonly message = input.required<MessageDTO>();
  /** It stands in the answer. */
  readonly isRepliedMessage = input(false, { transform: booleanAttribute });
  /**
   * Serves twice: to write "you" in place of the reader's own name, and to word the notice of a
   * deleted message.
   */
  readonly currentUserId = input<number>();

  /**
   * Emitted only above the composer, as the button isn't rendered in an answer. The quote doesn't
   * hide itself; it stays until the parent stops rendering it.
   */
  readonly removeMessage = output();
}
