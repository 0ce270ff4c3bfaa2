/*
 * Shows an avatar, a growing text field and two buttons, but neither creates the text's control
 * nor sends anything itself. The parent passes in the control and listens: `send` and `cancel`
 * only emit. While the parent saves, it disables the control, and that one state drives the busy
 * look, locks the cancel button and blocks a second sending. After a failure the parent has to
 * enable the control again, or the bar stays blocked.
 */
import { TextFieldModule } from '@angular/cdk/text-field';
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';
import { MediaDTO } from '@app/api/model/media-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TextKey } from '@app/core/language/text-key';

/** The bar in which a comment is written or changed. */
@Component({
  selector: 'trelva-news-post-comments',
  imports: [
    AvatarComponent,
    MatButton,
    MatFormFieldModule,
    MatInputModule,
    ReactiveFormsModule,
    TextFieldModule,
    TranslatePipe,
  ],
  template: `
    <trelva-avatar [logoUrl]="avatar()?.tiny ?? avatar()?.url" [titleText]="screenName()" />
    <mat-form-field class="quiet">
      <textarea
        matInput
        cdkTextareaAutosize
        cdkAutosizeMinRows="1"
        cdkAutosizeMaxRows="3"
        [formControl]="commentField()"
        [placeholder]="'comment_placeholder' | translate"
        [attr.aria-label]="'comment_placeholder' | translate"
      ></textarea>
    </mat-form-field>
    <div class="actions">
      <button matButton type="button" [disabled]="isSending()" (click)="cancel()">
        {{ 'cancel' | translate }}
      </button>
      <button
        matButton="tonal"
        type="button"
        [class.busy]="isSending()"
        [attr.aria-busy]="isSending()"
        (click)="send()"
      >
        {{ actionButtonText() | translate }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 8px 12px;
      align-items: start;
      scroll-margin-block: 16px;
    }

    trelva-avatar {
      margin-block-start: 6px;

      --avatar: 32px;
    }

    .actions {
      grid-column: 2;
      display: flex;
      justify-content: flex-end;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostCommentsComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly avatar = input<MediaDTO>();
  readonly screenName = input('');
  /** Disabled while its text is being sent. */
  readonly commentField = input.required<FormControl<string>>();
  /**
   * Translation key for the sending button, so the same bar serves for new comments and for
   * changes.
   */
  readonly actionButtonText = input<TextKey>('news_post_bt');

  readonly closeComments = output();
  readonly addNewComment = output();

  /**
   * Derived from the control, so there is no separate flag that could disagree with it.
   */
  protected readonly isSending = controlSignal(this.commentField, field => field.disabled);

  focus(): void {
    // The browser's own jump is suppressed; `stayInView` then scrolls the whole bar, buttons
    // included, and no further than needed. It has to come second, as it acts only when the focus
    // is inside.
    this.host.querySelector('textarea')?.focus({ preventScroll: true });
    this.stayInView();
  }

  /** Scrolls to it, unless the user has gone on to something else. */
  stayInView(): void {
    if (this.host.contains(document.activeElement)) {
      // The call is optional because some DOM implementations, such as jsdom, lack this method.
      this.host.scrollIntoView?.({ block: 'nearest' });
    }
  }

  /** What is given up is no draft. */
  protected cancel(): void {
    // Comes before the event, so that listeners already find the field reset.
    this.commentField().reset();
    this.closeComments.emit();
  }

  protected send(): void {
    // The sending button is not disabled while busy, only marked so; this check is what stops a
    // second press.
    if (this.commentField().enabled) {
      this.addNewComment.emit();
    }
  }
}
