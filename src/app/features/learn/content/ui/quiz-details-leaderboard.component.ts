/*
 * Turns the entries of a leaderboard into the rows to show, for users or for teams. The inputs and
 * two local toggles pass through computed signals: first the list is chosen, then it is cut, and
 * each remaining entry is marked with an opponent if it can be challenged. Nothing is loaded or
 * sorted here, so the rows keep the order of the input.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { MatTooltip } from '@angular/material/tooltip';
import { LeaderboardEntry } from '@app/api/model/leaderboard-entry';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';

const FIRST_ROWS = 3;

@Component({
  selector: 'trelva-quiz-details-leaderboard',
  imports: [
    AvatarComponent,
    MatButton,
    MatButtonToggle,
    MatButtonToggleGroup,
    MatIconButton,
    MatTooltip,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './quiz-details-leaderboard.component.html',
  styleUrl: './quiz-details-leaderboard.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizDetailsLeaderboardComponent {
  readonly users = input.required<readonly LeaderboardEntry[]>();
  readonly teams = input<readonly LeaderboardEntry[]>([]);
  readonly isLoading = input(false);
  readonly currentUserId = input<number | null>();
  readonly isQuizPlayableAgainstOpponent = input(false);
  readonly competeOpponent = output<number>();

  protected readonly showAll = signal(false);
  protected readonly showTeams = signal(false);
  /**
   * Needs a user and at least two teams. Otherwise the users stay in view, even while showTeams is
   * true.
   */
  protected readonly hasTabs = computed(() => this.users().length > 0 && this.teams().length > 1);
  private readonly entries = computed(() =>
    this.hasTabs() && this.showTeams() ? this.teams() : this.users(),
  );
  protected readonly hasMore = computed(() => this.entries().length > FIRST_ROWS);
  /**
   * An end of undefined makes slice keep the whole list: of five entries three become rows, and
   * all five once showAll is set. Each row is a copy, so the input's entries stay as they were.
   */
  protected readonly rows = computed(() =>
    this.entries()
      .slice(0, this.showAll() ? undefined : FIRST_ROWS)
      .map(entry => ({ ...entry, opponentId: this.canChallenge(entry) ? entry.userId : undefined })),
  );

  private canChallenge({ userId, hasFinishedGame }: LeaderboardEntry): boolean {
    return this.isQuizPlayableAgainstOpponent() && !!hasFinishedGame && userId !== this.currentUserId();
  }
}
