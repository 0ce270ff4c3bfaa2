import { CdkTextareaAutosize } from '@angular/cdk/text-field';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  input,
  output,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The framed field in which a message is written, with its send button. Content with the attribute `start`
 * stands before the text, all other content behind it.
 */
@Component({
  selector: 'trelva-chat-messages-input-textarea',
  imports: [CdkTextareaAutosize, MatIconButton, ReactiveFormsModule, SvgIconComponent, TranslatePipe],
  template: `
    <ng-content select="[start]" />
    <textarea
      #field
      rows="1"
      cdkAutosizeMaxRows="5"
      [attr.aria-label]="'send_message_text' | translate"
      [cdkTextareaAutosize]="needsMeasuring"
      [formControl]="messageInput()"
      [hidden]="hideField()"
      [placeholder]="'send_message_text' | translate"
      (keydown.enter)="submitByKey($event)"
    ></textarea>
    <ng-content />
    <!-- Made before the first key. Pressing it leaves the focus in the text, and so a phone's keyboard open. -->
    <button
      matIconButton
      type="button"
      class="send-button"
      [attr.aria-label]="'send' | translate"
      [disabled]="formDisabled()"
      [hidden]="!activeSend() || hideField()"
      (click)="emitSubmit.emit()"
      (mousedown)="$event.preventDefault()"
    >
      <trelva-svg-icon icon="send--small" size="medium" />
    </button>
  `,
  styleUrls: ['./chat-messages-input-textarea.component.scss', './send-button.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagesInputTextareaComponent {
  private readonly isLarge = isLargeScreen();

  readonly messageInput = input.required<FormControl<string> | FormControl<string | null>>();
  readonly activeSend = input(false, { transform: booleanAttribute });
  readonly formDisabled = input(false, { transform: booleanAttribute });
  /** Leaves the frame to the content, as for a recording. */
  readonly hideField = input(false, { transform: booleanAttribute });

  readonly emitSubmit = output();

  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');

  /** Measuring costs a layout for every key; most browsers let the field grow by itself. */
  protected readonly needsMeasuring = !globalThis.CSS?.supports?.('field-sizing', 'content');

  focus(): void {
    this.field().nativeElement.focus();
  }

  blur(): void {
    this.field().nativeElement.blur();
  }

  protected submitByKey(event: Event): void {
    // While a word is put together from several keys, Enter only ends the word.
    if (this.isLarge() && !(event as KeyboardEvent).isComposing) {
      event.preventDefault();
      if (!this.formDisabled()) {
        this.emitSubmit.emit();
      }
    }
  }
}
