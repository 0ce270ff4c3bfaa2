/*
 * Offers the keys of a record as a drop-down and shows each key's translated text. The chosen key
 * is bound both ways, so the parent sees a choice at once and can also set it.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { ReportFilterComponent } from './report-filter.component';

/** A filter with a few fixed values, of which one is always chosen. */
@Component({
  selector: 'trelva-report-select',
  imports: [MatSelectModule, ReportFilterComponent, TranslatePipe],
  template: `
    <trelva-report-filter [label]="label()">
      <mat-form-field>
        <mat-select hideSingleSelectionIndicator [aria-label]="label() | translate" [(value)]="value">
          @for (option of values(); track option) {
            <mat-option [value]="option">{{ options()[option] | translate }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
    </trelva-report-filter>
  `,
  styles: ':host { display: block; min-width: 0; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportSelectComponent<Value extends string> {
  readonly label = input.required<TextKey>();
  /** The name of each value, in the order of the list. */
  readonly options = input.required<Readonly<Record<Value, TextKey>>>();
  /**
   * Required, so the list starts with a choice. It holds the key, not the text.
   */
  readonly value = model.required<Value>();

  /**
   * Keys come in the order they were written, except that integer-like ones go first, ascending:
   * "b", "10", "9" would be listed as "9", "10", "b".
   */
  protected readonly values = computed(() => Object.keys(this.options()) as Value[]);
}
