import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { TitleCasePipe } from '@app/shared/text/pipes/title-case.pipe';
import { TranslatePipe } from '@ngx-translate/core';

export interface FilterOption<Value> {
  value: Value;
  /** A translation key. */
  text: string;
}

/** A choice in the filter row of a table. */
@Component({
  selector: 'trelva-select-filter',
  imports: [MatSelectModule, ReactiveFormsModule, TitleCasePipe, TranslatePipe],
  template: `
    <mat-form-field class="quiet">
      <mat-select [aria-label]="labelText() | translate" [formControl]="control()" [panelWidth]="null">
        @if (isNameless()) {
          <mat-select-trigger>{{ labelText() | translate }}</mat-select-trigger>
        }
        @for (option of options(); track option.value) {
          <mat-option [value]="option.value">{{
            isTitleCase() ? (option.text | translate | titleCase) : (option.text | translate)
          }}</mat-option>
        }
      </mat-select>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
    }

    // Whatever is chosen, its column keeps its width.
    @media (min-width: 1194px) {
      :host {
        width: 160px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectFilterComponent<Value> {
  readonly control = input.required<FormControl<Value>>();
  readonly options = input.required<readonly FilterOption<Value>[]>();
  /** What screen readers call it: as a rule the key of its column's title. */
  readonly labelText = input.required<string>();
  readonly isTitleCase = input(false, { transform: booleanAttribute });

  private readonly isLarge = isLargeScreen();
  private readonly value = controlSignal(this.control, ({ value }) => value);
  /** On small screens no column title stands above it: until something is chosen, it shows its own. */
  protected readonly isNameless = computed(
    () => !this.isLarge() && this.value() === this.options()[0]?.value,
  );
}
