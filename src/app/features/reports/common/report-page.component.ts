/*
 * Frames a report with its title, filter card and content, and holds the content back while a
 * given audience has no query yet. Meanwhile the state of the audience's first teams stands in its
 * place: a spinner, a failure with a retry, or the empty view once they have loaded and there is
 * still no query. Content projected here is created by the parent's template even while it is
 * hidden, so hiding it does not stop it from loading. WHEN_REFUSED is in `providers`, which
 * projected children can reach, so a ReportStateComponent among them can make the audience drop a
 * choice that is gone.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { ReportAudience } from '../filters/report-audience';
import { ReportFilterComponent } from '../filters/report-filter.component';
import { ReportStateComponent, WHEN_REFUSED } from './report-state.component';
import { UserTeamFilterComponent } from '../filters/user-team-filter.component';

/**
 * The page of an older report. What is marked `actions` stands beside the title, each `filter` and then
 * the audience in a card, `belowFilters` at that card's end. All else shows once the audience is known.
 */
@Component({
  selector: 'trelva-report-page',
  imports: [
    KeepFocusDirective,
    ReportFilterComponent,
    ReportStateComponent,
    TranslatePipe,
    UserTeamFilterComponent,
  ],
  providers: [
    {
      provide: WHEN_REFUSED,
      // Angular calls the factory with no arguments, so the default value runs `inject()` while
      // injection is still allowed. The audience is read in the inner function, at the time of the
      // refusal, because the input may not be set yet when the token is made and may change later.
      useFactory:
        (page = inject(ReportPageComponent)) =>
        () =>
          void page.audience()?.dropIfGone(),
    },
  ],
  template: `
    @let whom = audience();
    <section class="page" trelvaKeepFocus>
      <header class="page-header">
        <h1>{{ heading() | translate }}</h1>
        <ng-content select="[actions]" />
      </header>
      <div class="card">
        <div class="filters">
          <ng-content select="[filter]" />
          @if (whom) {
            <trelva-report-filter [label]="labelOfAudience()">
              <trelva-user-team-filter [audience]="whom" />
            </trelva-report-filter>
          }
        </div>
        <ng-content select="[belowFilters]" />
      </div>
      @if (whom && !whom.query()) {
        <trelva-report-state [record]="whom.firstTeams" [isEmpty]="true" />
      } @else {
        <div class="content"><ng-content /></div>
      }
    </section>
  `,
  styles: `
    .card,
    .content {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap);

      --gap: 16px;
    }

    .card {
      margin-block-end: 16px;
      padding-block: 16px;

      &:has(> .filters:empty:only-child) {
        display: none;
      }
    }

    .filters {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(260px, 100%), 1fr));
      align-items: start;
      gap: 12px 16px;
    }

    @media (min-width: 1194px) {
      .card {
        margin-block-end: 24px;
      }

      .content {
        --gap: 24px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportPageComponent {
  readonly heading = input.required<TextKey>();
  /**
   * Without it there is no audience filter, and the content shows at once.
   */
  readonly audience = input<ReportAudience>();
  readonly audienceLabel = input<TextKey>();

  /**
   * A label from the parent wins. Otherwise `hideUserTab` decides, so that the label does not
   * offer users where only teams can be chosen.
   */
  protected readonly labelOfAudience = computed(
    (): TextKey =>
      this.audienceLabel() ?? (this.audience()?.hideUserTab ? 'filter_by_team' : 'filter_by_user_or_team'),
  );
}
