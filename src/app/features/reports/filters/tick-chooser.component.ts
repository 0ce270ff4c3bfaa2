/*
 * Lets the user tick several options in a drop-down, up to a limit. Material reports the ticked
 * options in list order, so the handler merges them with the earlier selection to keep the order
 * of ticking. The merged list goes to the parent through the two-way selection and from there back
 * into the drop-down.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { MatSelectChange, MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { ReportFilterComponent } from './report-filter.component';

/**
 * The component is generic over this type, so a caller's extra fields come back with the
 * selection.
 */
export interface TickOption {
  /** Translated. */
  name: string;
  /**
   * Draws a dot before the name. Without it there is no dot.
   */
  color?: string;
  /** Ticking it shows something that the open list would cover. */
  closesList?: boolean;
}

/** Tick boxes for what a chart draws. They are kept in the order in which they were ticked. What is put in here ends the list. */
@Component({
  selector: 'trelva-tick-chooser',
  imports: [MatSelectModule, ReportFilterComponent, TranslatePipe],
  template: `
    <trelva-report-filter [label]="label()">
      <mat-form-field>
        <mat-select
          multiple
          [aria-label]="label() | translate"
          [placeholder]="placeholder() | translate"
          [disabled]="!options().length"
          [value]="selected()"
          (selectionChange)="take($event)"
        >
          <mat-select-trigger>
            {{ selected().length > 1 ? ('several' | translate) : selected().at(0)?.name }}
          </mat-select-trigger>
          @for (option of options(); track option) {
            <mat-option [value]="option" [disabled]="isFull() && !selected().includes(option)">
              @if (option.color) {
                <span class="dot" [style.background]="option.color"></span>
              }
              {{ option.name }}
            </mat-option>
          }
          <ng-content />
        </mat-select>
      </mat-form-field>
    </trelva-report-filter>
  `,
  styleUrl: '../chart/dot.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TickChooserComponent<Option extends TickOption> {
  readonly label = input.required<TextKey>();
  /**
   * An empty list disables the field.
   */
  readonly options = input.required<readonly Option[]>();
  /**
   * Must hold the same objects as the options, since they are compared by identity. An equal copy
   * would not count as ticked.
   */
  readonly selected = model.required<Option[]>();
  readonly placeholder = input<TextKey>('please_select');
  readonly max = input(Infinity);

  /**
   * When full, options that are not ticked are disabled, while ticked ones can still be removed.
   * The default limit of Infinity is not reached.
   */
  protected readonly isFull = computed(() => this.selected().length >= this.max());

  protected take({ source, value: ticked }: MatSelectChange<Option[]>): void {
    // With C and A selected from a list A, B, C, ticking B reports A, B, C. Kept is C, A and added
    // is B, so the result is C, A, B. With a maximum of 2, C selected and all ticked at once, C, A
    // remains.
    const kept = this.selected().filter(option => ticked.includes(option));
    const added = ticked.filter(option => !kept.includes(option));
    // The keyboard can tick all at once.
    this.selected.set([...kept, ...added].slice(0, this.max()));
    // Unticking adds nothing, so it leaves the list open.
    if (added.some(option => option.closesList)) {
      source.close();
    }
  }
}
