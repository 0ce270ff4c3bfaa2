/*
 * Draws the top of the content editor: a heading, a discard button, a submit button and, once
 * there is more than one step, the step indicator. It keeps no state: what it shows comes from its
 * inputs. Saving reaches the parent as the submit event of the surrounding form, discarding as an
 * output.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { StepIndicatorComponent } from '@app/shared/layout/step-indicator.component';
import { TranslatePipe } from '@ngx-translate/core';
import { StepEditorType } from '../library/content-link';

/**
 * Creation comes first in a pair, because the title reads index 0 or 1. The Record type makes the
 * compiler ask for a pair when an editor type is added.
 */
const TITLES: Record<StepEditorType, [create: TextKey, edit: TextKey]> = {
  MANUAL_TASK: ['create_manual_task', 'edit_manual_task'],
  TASKBASE: ['create_taskbase', 'edit_taskbase'],
  ROLEPLAY_CHATBOT: ['create_roleplay_chatbot', 'edit_roleplay_chatbot'],
};

/** Title, buttons and steps of the editor, which stay in view. It stands in the form that it submits. */
@Component({
  selector: 'trelva-content-library-create-form-header',
  imports: [MatButton, StepIndicatorComponent, TranslatePipe],
  template: `
    <header class="page-header">
      <h1>{{ title() | translate }}</h1>
      <button matButton type="button" (click)="discard.emit()">{{ 'discard' | translate }}</button>
      <!-- Each step has a button of its own: a double click on one doesn't press the next. -->
      @for (step of [{ index: stepIndex() }]; track step.index) {
        <button matButton="filled" type="submit" [disabled]="disableSave()">
          {{ (step.index === 2 ? 'complete' : 'save') | translate }}
        </button>
      }
    </header>
    @if (steps().length > 1) {
      <trelva-step-indicator [current]="stepIndex()" [steps]="steps()" />
    }
  `,
  styles: `
    .page-header {
      flex-wrap: nowrap;
    }

    button {
      flex: none;
    }

    @media (max-width: 599px) {
      h1 {
        font: var(--mat-sys-title-medium);
      }
    }
  `,
  host: { class: 'steps-header' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryCreateFormHeaderComponent {
  readonly contentType = input.required<StepEditorType>();
  readonly isCreation = input(false);
  readonly disableSave = input(false);
  readonly steps = input.required<readonly TextKey[]>();
  /**
   * Counts from 0. At 2 the button reads "complete" instead of "save", and a change of the value
   * replaces the button element, since the loop tracks by it.
   */
  readonly stepIndex = input(0);

  readonly discard = output();

  /**
   * A MANUAL_TASK with isCreation left at false gives 'edit_manual_task'.
   */
  protected readonly title = computed(() => TITLES[this.contentType()][this.isCreation() ? 0 : 1]);
}
