/*
 * Lets the user choose between sending at once and a planned time, and closes with that choice
 * without sending anything itself. The opener supplies the first choice, the time to begin with
 * and the earliest date for the picker. Choosing an option renews the proposed time, and
 * proceeding checks it once more before the dialog closes. Cancelling yields no choice, so the
 * opener has to expect that too.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatRadioModule } from '@angular/material/radio';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import {
  DateAndTime,
  combineDateAndTime,
  plannedTimeForm,
  toDateAndTime,
} from '@app/shared/pickers/planned-time/planned-time';
import { PlannedTimeComponent } from '@app/shared/pickers/planned-time/planned-time.component';
import { TranslatePipe } from '@ngx-translate/core';
import { addHours } from 'date-fns';

type SendingType = 'IMMEDIATELY' | 'SCHEDULED';

/**
 * minDate limits the picker, while inputDate fills the form and may lie in the past when a stored
 * schedule has run out.
 */
export interface SendWelcomeMessageDialogData {
  type: SendingType;
  minDate: Date;
  inputDate: Date;
}

/**
 * scheduleDate is set just for 'SCHEDULED', so its presence is enough to tell the two choices
 * apart.
 */
export interface WelcomeMessageScheduleChoice {
  type: SendingType;
  scheduleDate?: Date;
}

/** It still lies ahead when the questions that follow are answered. */
export const proposedTime = () => addHours(new Date(), 1);

/** Asks whether welcome messages go out at once, or all together at a later time. */
@Component({
  selector: 'trelva-send-welcome-message-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatRadioModule,
    PlannedTimeComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="send_welcome_messages" />
    <mat-dialog-content>
      <mat-radio-group
        [attr.aria-label]="'send_welcome_messages' | translate"
        [value]="type()"
        (change)="choose($event.value)"
      >
        <mat-radio-button value="IMMEDIATELY">
          <span class="choice">{{ 'welcome_email_schedule_immediately' | translate }}</span>
          <span class="details">{{ 'welcome_messages_sent_right_after_joining' | translate }}</span>
        </mat-radio-button>
        <mat-radio-button value="SCHEDULED">
          <span class="choice">{{ 'on_specific_date' | translate }}</span>
          <span class="details">{{ 'welcome_messages_sent_on_scheduled_time' | translate }}</span>
        </mat-radio-button>
      </mat-radio-group>
      @if (type() === 'SCHEDULED') {
        <trelva-planned-time [form]="schedule" [minimumDate]="data.minDate" />
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" [disabled]="type() === 'SCHEDULED' && isInvalid()" (click)="proceed()">
        {{ 'proceed' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-radio-group {
      display: grid;
      gap: 12px;
    }

    .choice {
      display: block;
    }

    .mat-mdc-radio-checked .choice {
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SendWelcomeMessageDialogComponent extends BaseDialog<
  SendWelcomeMessageDialogData,
  WelcomeMessageScheduleChoice
> {
  protected readonly type = signal(this.data.type);
  protected readonly schedule = plannedTimeForm(this.data.inputDate);
  /**
   * Makes the form's validity readable as a signal, so that the button follows it under OnPush.
   */
  protected readonly isInvalid = controlSignal(
    () => this.schedule,
    ({ invalid }) => invalid,
  );

  constructor() {
    super();
    // A schedule that has passed is said to have done so at once.
    this.schedule.markAsDirty();
  }

  /**
   * Either option replaces the time, even a stored one: with a schedule in 2999, going to
   * 'IMMEDIATELY' and back at 14:05 proposes 15:05 today.
   */
  protected choose(type: SendingType): void {
    this.type.set(type);
    this.schedule.setValue(toDateAndTime(proposedTime()));
  }

  protected proceed(): void {
    // The proposed minute may have passed while the dialog stood open.
    this.schedule.updateValueAndValidity();
    // Asked first because the hidden schedule doesn't matter here: it may have become invalid
    // while the dialog stood open, and must not hold up sending at once.
    if (this.type() === 'IMMEDIATELY') {
      this.close({ type: 'IMMEDIATELY' });
    } else if (this.schedule.valid) {
      // The cast relies on the check above, as a valid form has both its date and its time. If the
      // check fails, the dialog stays open with the button disabled.
      this.close({
        type: 'SCHEDULED',
        scheduleDate: combineDateAndTime(this.schedule.getRawValue() as DateAndTime),
      });
    }
  }
}
