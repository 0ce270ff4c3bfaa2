/*
 * Builds a form from a list of parameters and emits the chosen values once each row is filled in.
 * Each parameter becomes a row with its own control, shown as a select if it has choices and as a
 * text field if not. The rows are the single source: the template binds their controls, the form
 * array watches their validity, and submitting reads their values.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { FormArray, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatInput } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { RoleplayChatbotParameterDTO } from '@app/api/model/roleplay-chatbot-parameter';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { TranslatePipe } from '@ngx-translate/core';

export interface ParameterValue {
  name: string;
  /**
   * The name of the chosen option, or the text that was typed.
   */
  value: string;
}

/** The choices that a learner makes before the conversation. */
@Component({
  selector: 'trelva-roleplay-setup',
  imports: [MatButton, MatInput, MatSelectModule, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="card" (submit)="$event.preventDefault(); submit()">
      <h2>{{ 'set_up_your_exercise' | translate }}</h2>
      <p>{{ 'set_up_intro' | translate }}</p>
      <ol>
        @for (row of rows(); track $index) {
          <li>
            <h3>{{ row.name }}</h3>
            @if (row.description) {
              <p class="details">{{ row.description }}</p>
            }
            <mat-form-field>
              @if (row.choices.length) {
                <mat-select [aria-label]="row.name" [formControl]="row.value">
                  @for (choice of row.choices; track $index) {
                    <mat-option [value]="choice.name">{{ choice.name }}</mat-option>
                  }
                </mat-select>
              } @else {
                <input matInput [attr.aria-label]="row.name" [formControl]="row.value" />
              }
            </mat-form-field>
          </li>
        }
      </ol>
      <button matButton="filled" [disabled]="isIncomplete()">{{ 'submit' | translate }}</button>
    </form>
  `,
  styles: `
    form,
    ol {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
      overflow-wrap: anywhere;
    }

    form {
      max-width: 680px;
      margin: 0 auto 16px;
    }

    ol {
      gap: 20px;
      margin-block: 12px;
      padding-inline-start: 24px;
    }

    h3,
    li::marker {
      font: var(--mat-sys-title-small);
    }

    mat-form-field {
      margin-block-start: 8px;
    }

    button {
      justify-self: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplaySetupComponent {
  readonly params = input.required<readonly RoleplayChatbotParameterDTO[]>();
  readonly submitted = output<ParameterValue[]>();

  /** A choice without options is typed, or nobody could ever start. */
  protected readonly rows = computed(() =>
    this.params().map(({ name, description, inputType, options }) => {
      // An ENUMERATION with an empty option list ends up like the other input types: no choices,
      // and so a text field in the template.
      const choices = inputType === 'ENUMERATION' ? options : [];
      // The first choice is preselected, so options named A and B start at A and the row is valid
      // at once. A text row starts empty and is invalid until something is entered.
      const value = formControl(choices[0]?.name ?? '', Validators.required);
      return { name, description, choices, value };
    }),
  );
  /**
   * Groups the very controls that the rows hold, so that one validity covers them all. New params
   * build new rows, controls and form together, and what was entered before is gone. With no
   * params there is no invalid control, and the form can be submitted as it is.
   */
  private readonly form = computed(() => new FormArray(this.rows().map(({ value }) => value)));
  protected readonly isIncomplete = controlSignal(this.form, form => form.invalid);

  /**
   * The template prevents the browser's own submission, which would reload the page. The check
   * here holds even if a submit event arrives while the button is disabled. Names and values go
   * out in the order of params.
   */
  protected submit(): void {
    if (!this.isIncomplete()) {
      this.submitted.emit(this.rows().map(({ name, value }) => ({ name, value: value.value })));
    }
  }
}
