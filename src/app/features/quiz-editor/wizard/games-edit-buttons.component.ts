import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { StepIndicatorComponent } from '@app/shared/layout/step-indicator.component';
import { TranslatePipe } from '@ngx-translate/core';
import { WizardService } from './wizard.service';

/** The head of a step, which stays in view: title, buttons and steps. It stands in the form that it submits. */
@Component({
  selector: 'trelva-games-edit-buttons',
  imports: [MatButton, StepIndicatorComponent, TranslatePipe],
  template: `
    <header class="page-header">
      <h1 class="title-in-bar">{{ wizard.title() | translate }}</h1>
      <button matButton type="button" [disabled]="isSaving()" (click)="wizardProgress.emit(false)">
        {{ backText() | translate }}
      </button>
      @if (isDraftState()) {
        <button matButton="filled" type="submit" [class.busy]="isSaving()" [disabled]="isInvalid()">
          {{ submitText() | translate }}
        </button>
      } @else {
        <button matButton="filled" type="button" (click)="wizardProgress.emit(true)">
          {{ 'next' | translate }}
        </button>
      }
    </header>
    <trelva-step-indicator
      [attr.inert]="isSaving() ? '' : null"
      [current]="wizard.current()"
      [openableSteps]="wizard.openableSteps()"
      [steps]="wizard.steps()"
      (opened)="wizard.open($event)"
    />
    @if (isInvalid() && lockedBy(); as field) {
      <p class="details">{{ 'check_first' | translate: { field: (field | translate) } }}</p>
    }
    <ng-content />
  `,
  styles: `
    .page-header {
      justify-content: flex-end;
    }
  `,
  host: { class: 'steps-header' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GamesEditButtonsComponent {
  protected readonly wizard = inject(WizardService);

  /** There is something to save. */
  readonly isDraftState = input(true);
  readonly isInvalid = input<boolean | undefined>(false);
  /** The part of the step that is wrong, where it may be out of view. */
  readonly lockedBy = input<TextKey>();
  readonly isSaving = input(false);
  readonly backText = input<TextKey>('previous');
  readonly submitText = input<TextKey>('Save_and_next');

  /** True for the next step, false for the one before. */
  readonly wizardProgress = output<boolean>();
}
