/*
 * Asks for the time at which a survey goes live, sends it to the server and then tells the parent
 * to refresh its table. Both shapes of the button lead to openScheduleDialog, which hands the
 * question, the request and the notices to RowActionService. The menu row is rendered in either
 * shape and only hidden in a group, since the provided MatMenuItem is read from it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { MatMenuItem } from '@angular/material/menu';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { askSchedule } from '@app/shared/posts/news-schedule-post-dialog/ask-schedule';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';

/** Plans when a survey goes live: as a row of a drop-down, or as the last button of a group. */
@Component({
  selector: 'trelva-news-schedule-survey-bridge',
  imports: [MatButton, MatMenuItem, SvgIconComponent, TranslatePipe],
  template: `
    <!-- Always there, because a menu asks for its items only once. -->
    <button
      #row
      mat-menu-item
      type="button"
      [style.display]="isDropdownMenu() ? null : 'none'"
      [disabled]="!isDropdownMenu()"
      (click)="openScheduleDialog(surveyId(), surveyGoLiveDate())"
    >
      @if (isDropdownMenu()) {
        <trelva-svg-icon icon="schedule--small" /> {{ text() | translate }}
      }
    </button>
    @if (!isDropdownMenu()) {
      <button
        type="button"
        matButton="filled"
        class="end-of-group"
        [attr.aria-label]="text() | translate"
        (click)="openScheduleDialog(surveyId(), surveyGoLiveDate())"
      >
        <trelva-svg-icon icon="schedule--small" />
      </button>
    }
  `,
  styles: `
    .end-of-group {
      min-width: 0;

      --mat-button-filled-container-shape: 0 8px 8px 0;
    }
  `,
  // A menu doesn't look into components: this is how its arrow keys find the row.
  providers: [{ provide: MatMenuItem, useFactory: () => inject(NewsScheduleSurveyBridgeComponent).row() }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsScheduleSurveyBridgeComponent {
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  /**
   * Comes from the api folder, not from the class of the same name under compat.
   */
  private readonly surveysApi = inject(SurveysApiService);

  readonly surveyId = input<number | null>();
  readonly surveyGoLiveDate = input<string>();
  readonly isReschedule = input(false, { transform: booleanAttribute });
  readonly isDropdownMenu = input(false, { transform: booleanAttribute });

  private readonly scheduled = new Subject<void>();
  /**
   * Emits after a request has succeeded; a cancelled dialog or a refusal by the server leaves the
   * table alone.
   */
  readonly refreshTable = outputFromObservable(this.scheduled);

  /**
   * The reference sits on a component's element, so it yields the MatMenuItem and not the button.
   * Reading it throws when nothing matches, so the row must not move into a condition.
   */
  protected readonly row = viewChild.required<MatMenuItem>('row');
  protected readonly text = computed(() => (this.isReschedule() ? 'reschedule' : 'schedule'));

  openScheduleDialog(surveyId: number | null | undefined, goLiveDate?: string): void {
    // Null, undefined and 0 all count as no survey and end here, before a dialog opens.
    if (!surveyId) {
      return;
    }
    // The key holds the survey's id, so actions on different surveys do not share it.
    this.rowActions
      .run({
        once: `schedule survey ${surveyId}`,
        ask: () => askSchedule(this.dialogs, 'survey', goLiveDate),
        // Receives the time chosen in the dialog and sends it in UTC, for example as
        // 2099-03-05T09:30:00.000Z.
        request: time => this.surveysApi.scheduleUsingPOST1(surveyId, { scheduleDate: time.toISOString() }),
        success: 'survey_scheduled_notification',
        error: 'survey_scheduled_error_notification',
      })
      .subscribe(() => this.scheduled.next());
  }
}
