/*
 * Shows the remaining time and one badge for each standing. It keeps no clock: the parent passes
 * in the seconds, and the last ones switch the colour and the spoken warning. A timer role isn't
 * announced as it ticks, so the warning has a status region of its own. That region is in the page
 * from the start and changes only its text, which screen readers need in order to notice it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TimerPipe } from '@app/shared/text/pipes/timer.pipe';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { Player } from './player';

/** From here on the time is short: it is set off, and said aloud once. */
const LAST_SECONDS = 10;

/**
 * The points are added by the parent; name and picture may be missing, as in Player.
 */
export type Standing = Player & { points: number };

/** The time that is left for a question and, against an opponent, the points of both. */
@Component({
  selector: 'trelva-quiz-header-sub',
  imports: [AvatarComponent, SvgIconComponent, TimerPipe, TranslateMsgfmtDirective, TranslatePipe],
  template: `
    <span class="timer" role="timer" [class.short]="isShort()">
      <trelva-svg-icon icon="time-limited--medium" />
      <span class="visually-hidden">{{ 'time_left' | translate }}</span>
      {{ secondsTime() | timer }}
    </span>
    <span class="visually-hidden" role="status">{{
      isShort() ? ('time_is_running_out' | translate) : ''
    }}</span>
    @for (player of standings(); track $index) {
      <span class="points" [class.own]="$first" [attr.title]="player.screenName">
        <trelva-avatar
          size="tiny"
          [isCursorPointer]="false"
          [logoUrl]="player.avatar?.tiny || player.avatar?.url"
          [titleText]="player.screenName"
        />
        <span aria-hidden="true">{{ player.points }}</span>
        <span class="visually-hidden">
          {{ player.screenName }}:
          <span trelvaTranslateMsgfmt [translateParams]="{ count: player.points }">answer_points</span>
        </span>
      </span>
    }
  `,
  styles: `
    :host,
    .timer,
    .points {
      display: flex;
      align-items: center;
      gap: 8px;
      font: var(--mat-sys-title-medium);
      font-variant-numeric: tabular-nums;
    }

    .timer {
      min-height: 32px;
      margin-inline-end: auto;
    }

    .short {
      color: var(--mat-sys-error);
    }

    .points {
      padding: 4px 12px 4px 4px;
      border-radius: 20px;
      background: var(--mat-sys-outline-variant);
    }

    .own {
      background: var(--mat-sys-on-surface);
      color: var(--mat-sys-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizHeaderSubComponent {
  /**
   * In seconds, counting down.
   */
  readonly secondsTime = input.required<number>();
  /** The learner first; empty without an opponent. */
  readonly standings = input<readonly Standing[]>([]);

  /**
   * The limit itself is included: 11 gives false, 10 gives true, and so does everything down to 0.
   * As the value stays true from there on, the status text changes once and isn't repeated each
   * second.
   */
  protected readonly isShort = computed(() => this.secondsTime() <= LAST_SECONDS);
}
