/*
 * Lists the rating criteria as checkboxes bound to the request form, under one that selects them
 * all. Criteria and form options are matched by position, so both must have the same order. The
 * first one is the required overall criterion, which selecting or clearing all leaves alone.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe } from '@ngx-translate/core';
import { Criterion } from '../data/criteria-order';
import { RequestForm } from '../data/request-form';

/** What the reviewers are asked to rate. */
@Component({
  selector: 'trelva-coaching-rating-criteria-selection',
  imports: [MatCheckbox, ReactiveFormsModule, TranslatePipe],
  template: `
    <mat-checkbox [checked]="areAllSelected()" (change)="selectAll($event.checked)">
      {{ 'select_all' | translate }} ({{ ratingCriterias().length }})
    </mat-checkbox>
    @for (option of options().controls; track option) {
      @let criterion = ratingCriterias()[$index];
      <mat-checkbox [formControl]="option.controls.selected">
        {{ criterion?.title || $index + 1 }}
        <span class="details">{{
          $first ? ('overall_is_required' | translate) : criterion?.description
        }}</span>
      </mat-checkbox>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
      overflow-wrap: anywhere;

      --mat-checkbox-disabled-label-color: var(--mat-sys-on-surface);
    }

    .details {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingRatingCriteriaSelectionComponent {
  /**
   * If there is no criterion at an option's position, the label falls back to its number, counted
   * from 1.
   */
  readonly ratingCriterias = input.required<readonly Criterion[]>();
  readonly parentForm = input.required<RequestForm>();

  protected readonly options = computed(() => this.parentForm().controls.ratingCriteriaOptions);
  /**
   * Uses the raw value because it includes disabled controls, which the plain value would leave
   * out.
   */
  protected readonly areAllSelected = controlSignal(this.options, options =>
    options.getRawValue().every(({ selected }) => selected),
  );

  /**
   * Patching from code doesn't mark a form as changed, hence the explicit call. With four options,
   * clearing all sets the last three to false.
   */
  protected selectAll(selected: boolean): void {
    this.options().markAsDirty();
    this.options()
      .controls.slice(1)
      .forEach(option => option.patchValue({ selected }));
  }
}
