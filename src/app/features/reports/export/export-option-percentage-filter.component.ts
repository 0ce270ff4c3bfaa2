/*
 * Shows a comparison and its percentage side by side as one option of an export. Both fields write
 * straight into the controls of the form that the parent passes in, so there is no output. The
 * rules that link the two, such as when the percentage is disabled, belong to that form.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { FILTER_LIST } from '@app/shared/pickers/percentage-progress-filter-dialog/percentage-progress-filter-dialog.component';
import { PercentageFilterForm } from '../filters/percentage-filter';
import { ExportOptionComponent } from './export-options';

/** Edits a form of `createEditablePercentageFilter`. */
@Component({
  selector: 'trelva-export-option-percentage-filter',
  imports: [ExportOptionComponent, MatInput, MatSelectModule, ReactiveFormsModule, TranslatePipe],
  template: `
    @let controls = parentForm().controls;
    @let prompt = 'enter_a_value_zero_to_hundred' | translate;
    <trelva-export-option [label]="title()">
      <div class="fields">
        <mat-form-field>
          <mat-select [formControl]="controls.type" [aria-label]="title() | translate">
            @for (filter of progressFilterList; track filter.type) {
              <mat-option [value]="filter.type">{{ filter.label | translate }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
        <mat-form-field>
          <input
            matInput
            type="number"
            min="0"
            max="100"
            [formControl]="controls.percentage"
            [errorStateMatcher]="onceEdited"
            [placeholder]="controls.percentage.enabled ? prompt : ''"
            [attr.aria-label]="prompt"
          />
          <mat-error>{{ 'value_between_zero_to_hundred' | translate }}</mat-error>
        </mat-form-field>
      </div>
    </trelva-export-option>
  `,
  styles: '.fields { display: grid; grid-template-columns: 2fr 3fr; align-items: start; gap: 8px; }',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExportOptionPercentageFilterComponent {
  /**
   * Written as a static attribute, `title` would also stay on the host element as a browser
   * tooltip; the `null` binding on the host removes it.
   */
  readonly title = input.required<TextKey>();
  readonly parentForm = input.required<PercentageFilterForm>();

  protected readonly progressFilterList = FILTER_LIST;
  /**
   * Replaces Material's default, which shows an error as soon as a field is touched. Resetting the
   * percentage for a new comparison leaves it empty, thus invalid, but pristine: no error yet.
   * Typing 5 and deleting it makes it dirty, and the error appears.
   */
  protected readonly onceEdited = {
    // An arrow function, because Material calls it on this object while `this` must remain the
    // component.
    isErrorState: () => {
      const { invalid, dirty } = this.parentForm().controls.percentage;
      return invalid && dirty;
    },
  };
}
