/*
 * Introduces the players of a level and emits goNext, either on a click or when its time is up.
 * Both ways run through goOn, which stops the timer, so that a click isn't followed by a second
 * goNext from the timer. The timer starts when the component is created and ends with it at the
 * latest.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TakeFocusDirective } from '../../ui/take-focus.directive';
import { Player } from './player';

/**
 * In milliseconds, as setTimeout takes it: two seconds.
 */
const SHOWN_FOR = 2000;

/** The first page of a level: who plays. It goes on by itself. */
@Component({
  selector: 'trelva-quiz-multiple-intro-page',
  imports: [AvatarComponent, MatButton, TakeFocusDirective, TranslatePipe],
  template: `
    <hgroup trelvaTakeFocus>
      @if (levelTitle()) {
        <h2>{{ levelTitle() }}</h2>
      }
      @if (totalQuestion(); as total) {
        <p>{{ 'Question' | translate }} 1/{{ total }}</p>
      }
    </hgroup>
    <div class="players">
      @for (player of players(); track $index) {
        @if (!$first) {
          <span class="versus">{{ 'VS' | translate }}</span>
        }
        <div class="player">
          <trelva-avatar
            [size]="isLarge() ? 'large' : 'medium'"
            [isCursorPointer]="false"
            [logoUrl]="player.avatar?.thumbnail"
            [titleText]="player.screenName"
          />
          {{ player.screenName }}
        </div>
      }
    </div>
    <button matButton="filled" type="button" (click)="goOn()">{{ 'next' | translate }}</button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 32px;
      text-align: center;
      overflow-wrap: anywhere;
    }

    h2 {
      font: var(--mat-sys-headline-small);
    }

    p,
    .versus {
      color: var(--mat-sys-on-surface-variant);
    }

    .versus {
      flex: none;
    }

    .players {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 16px;
      width: 100%;
    }

    .player {
      display: grid;
      flex: 0 1 140px;
      align-self: start;
      justify-items: center;
      gap: 8px;
    }

    .player,
    .versus {
      font: var(--mat-sys-title-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizMultipleIntroPageComponent {
  /** The learner and, where there is one, the opponent. */
  readonly players = input.required<readonly Player[]>();
  /**
   * The heading is left out without it.
   */
  readonly levelTitle = input<string>();
  /**
   * Shown as "1/total", with a fixed 1 because no question has been played yet. A missing total,
   * or 0, hides the line.
   */
  readonly totalQuestion = input<number>();

  readonly goNext = output();

  /**
   * Picks the avatar's size only.
   */
  protected readonly isLarge = isLargeScreen();
  /**
   * Runs from creation, not from the first rendering. The callback comes later in any case, when
   * the inputs and the output are in place.
   */
  private readonly timer = setTimeout(() => this.goOn(), SHOWN_FOR);

  constructor() {
    // If the page is gone before the time is up, the timer would still fire, and Angular throws
    // when a destroyed component's output emits.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected goOn(): void {
    // A click after half a second would otherwise be followed by the timer's own goNext, and the
    // parent would move on twice. When the timer itself has called this, clearing it does nothing.
    clearTimeout(this.timer);
    this.goNext.emit();
  }
}
