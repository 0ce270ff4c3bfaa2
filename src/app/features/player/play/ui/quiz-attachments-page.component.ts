/*
 * Shows an item's title, text and attachment, each only where it exists, and holds back the button
 * that leads on. The attachment reports through its started event that the learner has begun, and
 * this opens the way. The button then only emits goNext; the parent does the moving.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { QuizAttachmentComponent } from '../../media/quiz-attachment.component';
import { TakeFocusDirective } from '../../ui/take-focus.directive';

/** A step with something to hear, see or read. The way on shows once the learner has begun with it. */
@Component({
  selector: 'trelva-quiz-attachments-page',
  imports: [MatButton, QuizAttachmentComponent, SvgIconComponent, TakeFocusDirective, TranslatePipe],
  template: `
    @let item = questionData();
    <section class="card" trelvaTakeFocus [attr.aria-label]="item.title || ('attachment' | translate)">
      @if (item.title) {
        <h2>{{ item.title }}</h2>
      }
      @if (item.details) {
        <p class="reading">{{ item.details }}</p>
      }
      @if (item.attachment; as attachment) {
        <trelva-quiz-attachment [attachment]="attachment" (started)="hasStarted.set(true)" />
      }
    </section>
    @if (showNextButton()) {
      <footer>
        <button matButton="filled" type="button" (click)="goNext.emit()">
          {{ (isLastStep() ? 'mark_as_completed' : 'next') | translate }}
          <trelva-svg-icon icon="next--medium" size="small" />
        </button>
      </footer>
    }
  `,
  styleUrl: './_step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizAttachmentsPageComponent {
  readonly questionData = input.required<ItemPublicDTO>();
  /**
   * Opens the way at once, without a new start of the attachment.
   */
  readonly isPlayedBefore = input(false);
  /**
   * Changes the button's label only; the same goNext is emitted.
   */
  readonly isLastStep = input(false);

  readonly goNext = output();

  /**
   * Goes to true and is not set back here, so the button stays once it has appeared.
   */
  protected readonly hasStarted = signal(false);
  /**
   * An item without an attachment URL has nothing that could start. Without the last condition its
   * button would never show and the learner would be stuck.
   */
  protected readonly showNextButton = computed(
    () => this.hasStarted() || this.isPlayedBefore() || !this.questionData().attachment?.url,
  );
}
