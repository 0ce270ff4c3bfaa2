/*
 * Shows a button that asks for a time and then schedules the survey for it. The click hands a
 * request to the row action service, together with the texts for success and failure. That request
 * first opens the schedule dialog and sends the chosen time to the server. When the action emits
 * its result, refreshTable tells the parent to load its rows again.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { askSchedule } from '@app/shared/posts/news-schedule-post-dialog/ask-schedule';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, switchMap } from 'rxjs';

/** Plans when a survey goes live: as a row of a drop-down, or as the last button of a group. */
@Component({
  selector: 'trelva-news-schedule-survey-bridge',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [matButton]="isDropdownMenu() ? 'text' : 'filled'"
      [class]="isDropdownMenu() ? 'row' : 'end-of-group'"
      [attr.aria-label]="text() | translate"
      (click)="openScheduleDialog(surveyId(), surveyGoLiveDate())"
    >
      <span class="content">
        <trelva-svg-icon icon="schedule--small" />
        @if (isDropdownMenu()) {
          {{ text() | translate }}
        }
      </span>
    </button>
  `,
  styles: `
    .content {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    .row {
      justify-content: start;
      width: 100%;

      --mat-button-text-label-text-color: var(--mat-sys-on-surface);
    }

    .end-of-group {
      min-width: 0;

      --mat-button-filled-container-shape: 0 8px 8px 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsScheduleSurveyBridgeComponent {
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  /**
   * This is the client from the main API folder, not the class of the same name among the legacy
   * clients.
   */
  private readonly surveysApi = inject(SurveysApiService);

  /**
   * Without an id, which includes null and 0, a click does nothing.
   */
  readonly surveyId = input<number | null>();
  readonly surveyGoLiveDate = input<string>();
  /**
   * The transform lets the bare attribute in a template count as true.
   */
  readonly isReschedule = input(false, { transform: booleanAttribute });
  readonly isDropdownMenu = input(false, { transform: booleanAttribute });

  /**
   * Kept private so that only this class can emit; the parent sees it as the output below.
   */
  private readonly scheduled = new Subject<void>();
  readonly refreshTable = outputFromObservable(this.scheduled);

  /**
   * A translation key. It is also the button's aria-label, which is needed because outside a
   * drop-down only the icon shows.
   */
  protected readonly text = computed(() => (this.isReschedule() ? 'reschedule' : 'schedule'));

  openScheduleDialog(surveyId: number | null | undefined, goLiveDate?: string): void {
    if (!surveyId) {
      return;
    }
    // The time goes out in UTC: 14:30 chosen at an offset of +01:00 is sent as 13:30:00.000Z.
    const send = (time: Date) =>
      this.surveysApi.scheduleUsingPOST1(surveyId, { scheduleDate: time.toISOString() });
    this.rowActions
      .run({
        // The request to the server starts only when the dialog yields a time; if it ends without
        // one, nothing is sent.
        request: () => askSchedule(this.dialogs, 'survey', goLiveDate).pipe(switchMap(send)),
        success: 'survey_scheduled_notification',
        error: 'survey_scheduled_error_notification',
      })
      .subscribe(() => this.scheduled.next());
  }
}
