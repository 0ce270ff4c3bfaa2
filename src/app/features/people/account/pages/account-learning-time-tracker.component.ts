/*
 * Turns two date fields into a pair of day strings and loads the learning time for them. The range
 * exists twice: `daysInForm` follows the fields directly, and `daysAsked` waits for a pause and
 * skips invalid input, so it alone drives the request. Comparing the two tells whether the total
 * on the screen belongs to the dates beside it, which is the condition for exporting. The export
 * dialog can end in printing the page, for which the styles have their own rules.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { selectCurrentUser } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { today } from '@app/core/util/today';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { format } from 'date-fns';
import { debounceTime, filter, map, startWith } from 'rxjs';
import { DayRangeFieldComponent } from '../ui/day-range-field.component';
import { TimeTrackerExportDialogComponent } from '../ui/time-tracker-export-dialog.component';

/**
 * Plain calendar days such as `2024-03-05`, without a time or zone. As strings they can be
 * compared by value, which two `Date` objects cannot.
 */
interface Days {
  from: string;
  to: string;
}

/**
 * Two missing ranges count as the same, and a missing one differs from any real one. As the
 * `equal` of `daysAsked` it keeps a range that was changed and put back within the pause from
 * triggering another request.
 */
const areSame = (a?: Days, b?: Days) => a?.from === b?.from && a?.to === b?.to;

/** How long one has learned within a range of days. */
@Component({
  selector: 'trelva-account-learning-time-tracker',
  imports: [
    AsyncPipe,
    DayRangeFieldComponent,
    DurationFormatPipe,
    MatButton,
    RecordStateComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <header class="page-header">
      <h1 class="title-in-bar">{{ 'learning_time_tracker' | translate }}</h1>
      @if (isLarge()) {
        <button matButton type="button" [disabled]="!canExport()" (click)="openExportDialog()">
          <trelva-svg-icon icon="export--small" /> {{ 'export' | translate }}
        </button>
      }
    </header>
    <p class="owner">{{ user().screenName }}</p>
    <div class="card">
      <trelva-day-range-field
        tooLateText="date_cannot_be_in_the_future"
        [start]="form.controls.startDate"
        [end]="form.controls.endDate"
        [maxDate]="today()"
      >
        {{ 'date_range' | translate }}
      </trelva-day-range-field>
      <div role="status">
        @if (time.value(); as time) {
          <h2 class="field-label">{{ 'total_learning_active_time' | translate }}</h2>
          <p class="total">{{ time.totalMinutes | durationFormat | async }}</p>
        }
      </div>
      <trelva-record-state [record]="time" />
    </div>
  `,
  styles: `
    h2 {
      margin-block-start: 24px;
    }

    .total {
      font: var(--mat-sys-headline-small);
    }

    trelva-record-state {
      padding-block: 32px 28px;
    }

    .owner {
      display: none;
    }

    // Paper is as narrow as a phone, but it has to say what this is, and whose.
    @media print {
      .owner {
        display: block;
        margin-block-end: 16px;
      }

      h1 {
        position: static;
        height: auto;
        clip-path: none;
      }

      button {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountLearningTimeTrackerComponent {
  private readonly quizApi = inject(QuizLogicApiService);
  private readonly dialogs = inject(DialogService);

  protected readonly user = inject(Store).selectSignal(selectCurrentUser);
  protected readonly isLarge = isLargeScreen();
  /**
   * The function itself, not its result, so the template's limit is evaluated anew whenever the
   * view is checked.
   */
  protected readonly today = today;
  /**
   * Must stand before the fields below, because `startWith(this.readDays())` reads the form while
   * the class is still being initialised. Both dates start as today, so a first range is there
   * without any input.
   */
  protected readonly form = new FormGroup({
    startDate: new FormControl(today(), Validators.required),
    endDate: new FormControl(today(), Validators.required),
  });

  /**
   * Undefined as soon as the form is invalid, whereas `daysAsked` then keeps its last valid range.
   */
  private readonly daysInForm = controlSignal(
    () => this.form,
    () => this.readDays(),
  );
  /** The last valid range at which the user has paused. */
  private readonly daysAsked = toSignal(
    this.form.valueChanges.pipe(
      debounceTime(APP_CONSTANTS.debounceInMs),
      map(() => this.readDays()),
      filter(Boolean),
      startWith(this.readDays()),
    ),
    { equal: areSame },
  );
  /**
   * While a new range is being typed the query stays as it was, so a half-finished date starts no
   * request.
   */
  protected readonly time = new LoadedRecord({
    query: this.daysAsked,
    load: ({ from, to }) => this.quizApi.getLearningTimeUsingGET(from, to),
  });
  /**
   * With a total loaded for 1 to 7 March, moving the end to the 9th disables the export at once,
   * since the form says 9 while the last request still says 7. An invalid form disables it too, as
   * undefined equals no range.
   */
  protected readonly canExport = computed(
    () => !!this.time.value() && areSame(this.daysInForm(), this.daysAsked()),
  );

  /**
   * Takes dates and total together before the dialog opens, so later changes do not alter what is
   * exported.
   */
  protected async openExportDialog(): Promise<void> {
    const { startDate, endDate } = this.form.getRawValue();
    const time = this.time.value();
    // The controls are typed as nullable and the total may be absent, so this check also narrows
    // the types for `data`.
    if (startDate && endDate && time) {
      const data = { startDate, endDate, totalMinutes: time.totalMinutes };
      // A dialog closed without a result gives undefined here, and nothing is printed.
      if ((await this.dialogs.open(TimeTrackerExportDialogComponent, { data }))?.toPrintProfile) {
        window.print();
      }
    }
  }

  /**
   * Undefined stands for "no usable range"; `filter(Boolean)` drops it on the way to `daysAsked`.
   */
  private readDays(): Days | undefined {
    const { startDate, endDate } = this.form.getRawValue();
    // `format` writes the local calendar day. Going through UTC could name the day before:
    // midnight on 5 March in a zone one hour ahead is still 4 March there.
    return this.form.valid && startDate && endDate
      ? { from: format(startDate, 'yyyy-MM-dd'), to: format(endDate, 'yyyy-MM-dd') }
      : undefined;
  }
}
