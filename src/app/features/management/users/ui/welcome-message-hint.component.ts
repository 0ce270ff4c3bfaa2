import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells when new users get their welcome message, and where that is changed. */
@Component({
  selector: 'trelva-welcome-message-hint',
  imports: [AsyncPipe, NgxDatePipe, RouterLink, TranslatePipe],
  template: `
    @if (scheduleDate(); as date) {
      @let scheduleDate = date | ngxDate: 'longDate' | async;
      @let scheduleTime = date | ngxDate: 'shortTime' | async;
      <span
        [innerHTML]="
          ('welcome_email_hint_schedule_with_time' | translate: { scheduleDate, scheduleTime }) + '.'
        "
      ></span>
    } @else {
      <span [innerHTML]="'welcome_email_hint_immediately' | translate"></span>
    }
    {{ 'welcome_email_hint_edit_from' | translate }}
    <a routerLink="/management/welcome-message" (click)="settingsOpened.emit()">{{
      'welcome_email_hint_settings' | translate
    }}</a>
  `,
  styles: `
    :host {
      display: block;
    }

    a {
      text-decoration: underline;
    }
  `,
  host: { class: 'hint-box' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeMessageHintComponent {
  readonly scheduleDate = input<string>();

  readonly settingsOpened = output();
}
