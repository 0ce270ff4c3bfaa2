/*
 * Ties a switch to the form for a post's planned time, both owned by the parent. The switch writes
 * to `isSchedulePostEnabled`; signals derived from that control decide what is shown, and an
 * effect brings the time form into line. On and editable means enabled, on but read-only means
 * disabled with its time kept, and off means disabled and emptied.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, effect, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@ngx-translate/core';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { PlannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { PlannedTimeComponent } from '@app/shared/pickers/planned-time/planned-time.component';

/** Switches the planning of a post on, and then asks for its day and time. */
@Component({
  selector: 'trelva-date-time-schedule',
  imports: [MatSlideToggle, MatTooltip, PlannedTimeComponent, TranslatePipe],
  template: `
    <div
      class="switch"
      [matTooltip]="'cant_edit_after_post_published' | translate"
      [matTooltipDisabled]="!disableSchedulePostToggle()"
    >
      <mat-slide-toggle [checked]="isOn()" [disabled]="isLocked()" (change)="toggle($event.checked)">
        {{ 'schedule_date_and_time' | translate }}
      </mat-slide-toggle>
      <p class="details">{{ 'enable_ability_of_scheduled_date_time' | translate }}</p>
    </div>
    @if (isOn()) {
      <trelva-planned-time
        pastMessage="date_must_not_be_in_the_past"
        placeholder="Date"
        [form]="scheduleTimestampForm()"
        [minimumDate]="minDate()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: 12px;
    }

    /* Under the text of the switch. */
    .details {
      padding-inline-start: 64px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateTimeScheduleComponent {
  readonly isSchedulePostEnabled = input.required<FormControl<boolean>>();
  /** Takes part in the form's validity only while planning is on. */
  readonly scheduleTimestampForm = input.required<PlannedTimeForm>();
  readonly minDate = input<Date>();
  /** What is published can't be planned any more. */
  readonly disableSchedulePostToggle = input(false, { transform: booleanAttribute });

  /**
   * A control is no signal, so its value and disabled state are mirrored here for the computed
   * values and the effect to react to.
   */
  private readonly state = controlSignal(this.isSchedulePostEnabled, ({ value, disabled }) => ({
    value,
    disabled,
  }));
  protected readonly isOn = computed(() => !!this.state()?.value);
  private readonly isReadOnly = computed(() => !!this.state()?.disabled);
  /**
   * Locked for either reason: the post is already out, or the parent has disabled the control.
   */
  protected readonly isLocked = computed(() => this.disableSchedulePostToggle() || this.isReadOnly());

  constructor() {
    // Runs again whenever the switch, its disabled state, the published flag or the form itself
    // changes.
    effect(() => {
      const form = this.scheduleTimestampForm();
      // A draft may still plan what has gone out since.
      if (this.isOn() && this.disableSchedulePostToggle()) {
        // The effect depends on `isOn`, so this change ends in the branch that disables and
        // empties the form. The control is not marked dirty, as the user has changed nothing.
        this.isSchedulePostEnabled().setValue(false);
      }
      if (this.isOn() && !this.isReadOnly()) {
        form.enable();
        return;
      }
      // Angular leaves disabled controls out of the parent's validity, so an empty time can't
      // block a post that isn't planned.
      form.disable();
      if (!this.isOn()) {
        // Clears the old time, so that switching on again starts empty. `setValue` needs all three
        // fields and throws if one is missing.
        form.setValue({ date: null, hours: '', minutes: '' });
      }
    });
  }

  protected toggle(isOn: boolean): void {
    // `setValue` from code does not mark a control dirty, so this is done by hand, and first, so
    // that listeners to the value already find it dirty.
    this.isSchedulePostEnabled().markAsDirty();
    this.isSchedulePostEnabled().setValue(isOn);
  }
}
