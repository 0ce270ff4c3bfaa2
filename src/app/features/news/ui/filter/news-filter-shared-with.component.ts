/*
 * Filters the news by whom they are shared with: the whole enterprise or chosen teams. The radio
 * group and the team picker aren't bound to controls; their events go through the methods here,
 * which all write by way of `change`. The form's `main` group comes back as a signal, and
 * `target`, `teams` and the text in `value` are derived from it. The form is thus the only place
 * where the choice is kept.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SelectMultipleTeamsContainerComponent } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams-container.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NewsFilter } from '../../data/news-filter';
import { NewsFilterChoiceComponent } from './news-filter-choice.component';
import { NewsFilterForm } from './news-filter-form';
import { firstAndMore } from './first-and-more';

type Team = NewsFilter['teams'][number];

@Component({
  selector: 'trelva-news-filter-shared-with',
  imports: [
    MatRadioButton,
    MatRadioGroup,
    NewsFilterChoiceComponent,
    SelectMultipleTeamsContainerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-news-filter-choice
      label="news_shared_with"
      title="news_shared_with"
      [value]="value()"
      (closed)="menuClosed()"
      (removed)="change('', [])"
    >
      <ng-template #box>
        <mat-radio-group
          [attr.aria-label]="'news_shared_with' | translate"
          [value]="target()"
          (change)="updateTarget($event.value)"
        >
          <mat-radio-button value="ENTERPRISE">
            <trelva-svg-icon icon="public--small" />
            {{ 'news_feed_filters_shared_with_enterprise' | translate }}
          </mat-radio-button>
          <mat-radio-button value="TEAMS">
            <trelva-svg-icon icon="team--small" />
            {{ 'news_feed_filters_shared_with_teams' | translate }}
          </mat-radio-button>
        </mat-radio-group>
        @if (target() === 'TEAMS') {
          <trelva-select-multiple-teams-container
            [searchParams]="{ hierarchy: 'PARENTS', onlyMyTeams: true }"
            [teams]="teams()"
            (addTeam)="addTeam($event)"
            (removeTeam)="removeTeam($event)"
          />
        }
      </ng-template>
    </trelva-news-filter-choice>
  `,
  styles: `
    mat-radio-group {
      display: grid;
    }

    trelva-svg-icon {
      margin-inline-end: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterSharedWithComponent {
  private readonly translate = inject(TranslateService);
  private readonly enterpriseLabel = this.translate.translate('news_feed_filters_shared_with_enterprise');

  readonly parentForm = input.required<NewsFilterForm>();

  private readonly choice = viewChild.required(NewsFilterChoiceComponent);
  /**
   * Reads the group as one value, so that target and teams come from the same state of the form.
   */
  private readonly main = controlSignal(
    () => this.parentForm().controls.main,
    main => main.getRawValue(),
  );
  protected readonly target = computed(() => this.main()?.target ?? '');
  protected readonly teams = computed(() => this.main()?.teams ?? []);
  /**
   * The enterprise shows its label. Otherwise the names of the teams are shortened by
   * `firstAndMore`, which gets an empty list while nothing is chosen or 'TEAMS' has no team yet.
   */
  protected readonly value = computed(() =>
    this.target() === 'ENTERPRISE'
      ? String(this.enterpriseLabel())
      : firstAndMore(this.teams().map(({ name }) => name)),
  );

  /**
   * Choosing the current target again does nothing; without this check it would empty the list of
   * teams.
   */
  protected updateTarget(target: NewsFilter['target']): void {
    if (target !== this.target()) {
      // A new target starts without teams, so none picked earlier stay in the filter behind
      // 'ENTERPRISE'.
      this.change(target, []);
      // The enterprise needs no further step, so the box closes. 'TEAMS' leaves it open, because
      // the picker appears only now.
      if (target === 'ENTERPRISE') {
        this.choice().close();
      }
    }
  }

  /**
   * A team already in the list, judged by `teamId`, isn't added twice. The list is copied rather
   * than changed in place, as it belongs to the form's value.
   */
  protected addTeam(team: Team): void {
    if (!this.teams().some(({ teamId }) => teamId === team.teamId)) {
      this.change('TEAMS', [...this.teams(), team]);
    }
  }

  /**
   * Removing the last team keeps the target at 'TEAMS' with an empty list, so the picker stays in
   * view. `menuClosed` clears that state if the box is closed without another pick.
   */
  protected removeTeam(team: Team): void {
    this.change(
      'TEAMS',
      this.teams().filter(({ teamId }) => teamId !== team.teamId),
    );
  }

  /** "Teams" without a team says nothing. */
  protected menuClosed(): void {
    // A target of 'ENTERPRISE' also has no teams, so both conditions are needed to keep it.
    if (this.target() === 'TEAMS' && !this.teams().length) {
      this.change('', []);
    }
  }

  /**
   * Sets both fields in one patch, so the group reports one change and its listeners never get the
   * new target with the old teams. The other fields of `main` stay as they are.
   */
  protected change(target: NewsFilter['target'], teams: Team[]): void {
    this.parentForm().controls.main.patchValue({ target, teams });
  }
}
