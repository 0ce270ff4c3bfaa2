/*
 * Shows the current schedule as a link and lets the user change it, with a preview of those who
 * wait. The link opens the choice dialog; a choice with a date leads to a confirmation, one
 * without to the question about waiting messages. The request follows when that second dialog is
 * answered. After a success both paths meet in show(), which updates the link and loads the
 * pending users again. A refusal, a failure or a dismissed dialog leaves the shown schedule as it
 * was.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { EnterprisePublicProfileDTO } from '@app/api/model/enterprise-public-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { parseUtcTimestamp } from '@app/core/util/parse-utc-timestamp';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { WaitingDialogService } from '@app/shared/feedback/loading-spinner-dialog/waiting-dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { nextMinute } from '@app/shared/pickers/planned-time/planned-time';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';
import { SendWelcomeMessageDialogComponent, proposedTime } from './send-welcome-message-dialog.component';
import { WelcomeMessagePendingUserDialogComponent } from './welcome-message-pending-user-dialog.component';

/** When welcome messages go out, and who is still waiting for theirs. */
@Component({
  selector: 'trelva-welcome-message-schedule',
  imports: [AsyncPipe, LoadingFailedComponent, NgxDatePipe, SvgIconComponent, TranslatePipe],
  template: `
    <p>
      {{ 'send_welcome_messages' | translate }} ({{ 'sms' | translate }} &amp; {{ 'Email' | translate }}){{
        ':' | translate
      }}
      <button type="button" class="link" (click)="sendWelcomeMessage(scheduleWarning)">
        {{
          schedule()
            ? (schedule() | ngxDate: 'medium' | async)
            : ('welcome_email_schedule_immediately' | translate)
        }}
      </button>
    </p>
    @if (firstPending.hasFailed()) {
      <trelva-loading-failed isBesideContent (retry)="firstPending.reload()" />
    } @else if (firstPending.value()?.length) {
      <p>
        {{ 'users_scheduled_to_receive_welcome_messages' | translate }}{{ ':' | translate }}
        <button type="button" class="link" (click)="previewPendingUser()">
          <trelva-svg-icon icon="view--small" /> {{ 'preview_users' | translate }}
        </button>
      </p>
    }

    <ng-template #scheduleWarning>
      @let scheduleDate = chosenTime() | ngxDate: 'longDate' | async;
      @let scheduleTime = chosenTime() | ngxDate: 'shortTime' | async;
      <p
        [innerHTML]="
          ('welcome_email_hint_schedule_with_time' | translate: { scheduleDate, scheduleTime }) + '.'
        "
      ></p>
      <p>{{ 'welcome_email_change_schedule_message' | translate }}</p>
    </ng-template>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }

    .link {
      font-weight: 550;
    }

    trelva-svg-icon {
      vertical-align: -3px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeMessageScheduleComponent {
  private readonly enterprisesApi = inject(EnterprisesApiService);
  private readonly usersApi = inject(UsersApiService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly waiting = inject(WaitingDialogService);

  readonly enterprise = input.required<EnterprisePublicProfileDTO>();

  /**
   * Depends on the id alone, so a new profile object with the same id doesn't set off another
   * query for pending users.
   */
  private readonly enterpriseId = computed(() => this.enterprise().enterpriseId);
  /**
   * Follows the input but can be written as well: show() puts the new time here after a request,
   * since the profile passed in still holds the old one. A new profile object replaces what was
   * written.
   */
  protected readonly schedule = linkedSignal(() => this.enterprise().welcomeMailSchedule);
  /**
   * Read by the warning template, which shows the date and the time separately.
   */
  protected readonly chosenTime = signal<Date | undefined>(undefined);
  protected readonly firstPending = new LoadedRecord({
    query: this.enterpriseId,
    // Page 0 with a size of 1 is enough, because the template just needs to know whether someone
    // is waiting.
    load: enterpriseId => this.enterprisesApi.getPendingWelcomeEmailsReceiversUsingGET(enterpriseId, 0, 1),
  });

  /**
   * The warning template comes in as an argument because it is declared in this component's own
   * template but displayed inside the confirmation dialog. Without a stored schedule the form
   * starts one hour from now, so that switching to a planned time finds a usable value.
   */
  protected async sendWelcomeMessage(scheduleWarning: TemplateRef<unknown>): Promise<void> {
    const schedule = this.schedule();
    const choice = await this.dialogs.open(SendWelcomeMessageDialogComponent, {
      data: {
        type: schedule ? 'SCHEDULED' : 'IMMEDIATELY',
        minDate: nextMinute(),
        inputDate: schedule ? parseUtcTimestamp(schedule) : proposedTime(),
      },
    });
    // There are three outcomes: a date plans the sending, a choice without a date sends at once,
    // and a dismissed dialog does nothing.
    if (choice?.scheduleDate) {
      this.scheduleWelcomeMessage(choice.scheduleDate, scheduleWarning);
    } else if (choice) {
      await this.sendImmediately();
    }
  }

  /**
   * The preview closes with true when the user asks for the export, and the download starts after
   * that; any other way of closing it ends here.
   */
  protected async previewPendingUser(): Promise<void> {
    if (await this.dialogs.open(WelcomeMessagePendingUserDialogComponent, { data: this.enterpriseId() })) {
      this.waiting.export({
        request: this.usersApi.exportUsersWithPendingWelcomeMailsUsingGET(),
        fileName: 'pending-users-export.xls',
      });
    }
  }

  private scheduleWelcomeMessage(time: Date, messageTemplate: TemplateRef<unknown>): void {
    // Has to be set before the question opens, since the warning template reads it. It is not the
    // schedule itself, so declining leaves the link untouched.
    this.chosenTime.set(time);
    this.rowActions
      .run({
        once: 'schedule welcome message',
        confirm: {
          title: 'welcome_email_confirmation_schedule_title',
          messageTemplate,
          primaryButtonText: 'confirm',
        },
        // Runs after the confirmation, so the time is compared with the moment of the answer. A
        // proposal for 15:05 that is confirmed at 15:06 is turned down here without a request.
        request: () => {
          if (time < new Date()) {
            this.notices.error('schedule_in_the_past'); // It has passed while the question was open.
            // Completes without a value, so the subscriber below isn't called and the old schedule
            // stays on screen.
            return EMPTY;
          }
          return this.enterprisesApi.scheduleWelcomeEmailUsingPOST(this.enterpriseId(), time);
        },
      })
      .subscribe(() => this.show(time.toISOString()));
  }

  /** Both answers end the schedule; they differ in what becomes of the messages that are waiting. */
  private sendImmediately(): void {
    const data = {
      title: 'welcome_email_unschedule_confirmation_title',
      message: 'send_welcome_message_immediately_message',
      primaryButtonText: 'welcome_email_unschedule_send_now',
      secondaryButtonText: 'welcome_email_unschedule_do_not_send',
    } as const;
    this.rowActions
      .run({
        once: 'unschedule welcome message',
        // The question has three results: true sends the waiting messages, false drops them, and
        // undefined means it was closed. Wrapping the boolean keeps false apart from undefined, as
        // { sendsPending: false } is still an answer that leads to a request.
        ask: async () => {
          const sendsPending = await this.dialogs.open(ConfirmationDialogComponent, { data });
          return sendsPending === undefined ? undefined : { sendsPending };
        },
        request: ({ sendsPending }) =>
          this.enterprisesApi.unscheduleWelcomeEmailUsingPOST(this.enterpriseId(), sendsPending),
      })
      .subscribe(() => this.show(undefined));
  }

  /**
   * Called after the server has accepted a change; undefined makes the link say that messages go
   * out immediately. The pending users are loaded again because either change can alter who is
   * waiting.
   */
  private show(welcomeMailSchedule: string | undefined): void {
    this.schedule.set(welcomeMailSchedule);
    this.firstPending.reload();
  }
}
