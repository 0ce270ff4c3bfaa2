/*
 * Holds the day, the time, an error key and a loading flag for a dialog that picks a moment.
 * Setting the day or the time starts a delayed check, while schedule() checks at once, passes the
 * merged moment to the request's resultHandler and then closes with it. When the handler rejects,
 * the dialog stays open and shows an error. closeModal() closes without a date, which is how the
 * owner can tell a cancellation from a choice.
 */
import { DestroyRef, inject, signal } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { TranslateService } from '@ngx-translate/core';
import { addMinutes } from 'date-fns';
import { DateTimeService } from '@app/core/util/date-time.service';
import { DatepickerOptions } from '../constants';

export interface ScheduleRequest {
  title: string;
  /**
   * A translation key, which the constructor turns into text.
   */
  itemName: string;
  scheduledDate?: Date;
  resultHandler: (date: Date) => Promise<unknown>;
}

/**
 * In milliseconds. A handler that settles sooner never makes the loading state appear.
 */
const LOADING_DELAY = 400;

/** The state of a dialog in which a time of publication is chosen. Make it where `inject()` works. */
export class ScheduleController {
  private readonly dates = inject(DateTimeService);
  private validation?: ReturnType<typeof setTimeout>;
  private date: Date | null;
  private time: Date | null;

  /**
   * The spread makes a copy, so adding minDate leaves the shared options unchanged. The limit is
   * the moment at which the controller was made.
   */
  readonly datepickerOptions = { ...DatepickerOptions, minDate: new Date() };
  readonly dateFormat = DatepickerOptions.altInputFormats[0];
  readonly timeMeridian = true;
  readonly title: string;
  readonly messageTranslationValues: { timezone: string; itemName: string };
  readonly error = signal<TextKey | ''>('');
  readonly loading = signal(false);

  constructor(
    private readonly request: ScheduleRequest,
    private readonly close: (date?: Date) => void,
  ) {
    this.title = request.title;
    this.messageTranslationValues = {
      timezone: this.dates.getCurrentTimezone(),
      itemName: inject(TranslateService).instant(request.itemName),
    };
    this.date = request.scheduledDate ?? new Date();
    // Opened at 12:00 without a scheduled date, the dialog offers 12:01, which lies ahead of the
    // clock.
    this.time = request.scheduledDate ?? addMinutes(new Date(), 1);
    // A pending check would otherwise still run after the dialog is gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.validation));
  }

  get scheduleDate(): Date | null {
    return this.date;
  }

  set scheduleDate(date: Date | null) {
    this.date = date;
    this.validateInput();
  }

  get scheduleTime(): Date | null {
    return this.time;
  }

  set scheduleTime(time: Date | null) {
    this.time = time;
    this.validateInput();
  }

  /** Checks once the user has stopped typing. */
  validateInput(event?: KeyboardEvent): void {
    // Arrow keys leave the shown error and the pending check alone. The setters pass no event,
    // which makes the condition true and starts the wait afresh.
    if (!event?.key.startsWith('Arrow')) {
      this.error.set('');
      clearTimeout(this.validation);
      this.validation = setTimeout(() => this.validate(), DatepickerOptions.validationTimeout);
    }
  }

  async schedule(): Promise<void> {
    const date = this.validate();
    if (!date) {
      // validate() has just set the error, so the message is its text key.
      throw new Error(this.error());
    }
    const delay = setTimeout(() => this.loading.set(true), LOADING_DELAY);
    try {
      await this.request.resultHandler(date);
      this.close(date);
    } catch {
      this.error.set('schedule_in_the_past');
    } finally {
      // Runs after success and failure alike: it stops the flag from being raised late and lowers
      // it if it was raised.
      clearTimeout(delay);
      this.loading.set(false);
    }
  }

  closeModal(): void {
    this.close();
  }

  /** The chosen moment, when it can be used. */
  private validate(): Date | undefined {
    clearTimeout(this.validation);
    const date = this.dates.mergeDateAndTime(this.date, this.time);
    const isAhead = !!date && this.dates.isDateInFuture(date);
    // No merged moment gives 'invalid_date_time', and one that is not ahead gives
    // 'schedule_in_the_past'.
    this.error.set(isAhead ? '' : date ? 'schedule_in_the_past' : 'invalid_date_time');
    return isAhead ? date : undefined;
  }
}
