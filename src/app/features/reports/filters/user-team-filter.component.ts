/*
 * Connects a filter menu to a report audience that holds the choice and runs the searches. Users
 * and teams found there are turned into one common option shape for the menu. Each option carries
 * its original choice, which goes straight back to the audience when picked, with no lookup by id.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { FilterMenuComponent } from './filter-menu/filter-menu.component';
import { FilterOption, FilterSearch } from './filter-menu/filter-option';
import { AppConfig } from '@app/core/util/app-config';
import { AudienceChoice, ReportAudience } from './report-audience';

type Type = AudienceChoice['type'];
/**
 * The choice keeps the full user or team, of which the menu's own fields are just an extract.
 */
type Option = FilterOption<Type> & { choice: AudienceChoice };

/** Chooses whom a report is about. Team managers always have one of their teams chosen. */
@Component({
  selector: 'trelva-user-team-filter',
  imports: [FilterMenuComponent, TranslatePipe],
  template: `
    <trelva-filter-menu
      clearsSearchOnSwitch
      resetText="Turn off filtering"
      [label]="'target_audience' | translate"
      [choice]="audience().name()"
      [filterTypes]="audience().hideUserTab ? ['team'] : ['user', 'team']"
      [defaultType]="audience().type()"
      [placeholder]="placeholder"
      [search]="search"
      [searchDelay]="searchDelay"
      [showReset]="!audience().isOnlyTeamAdmin()"
      (chosen)="audience().select($event.choice)"
      (cleared)="audience().everyone()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTeamFilterComponent {
  /**
   * Also decides whether the user tab and the reset are offered.
   */
  readonly audience = input.required<ReportAudience>();

  protected readonly placeholder: Record<Type, TextKey> = { user: 'Filter by user', team: 'Filter by team' };
  protected readonly searchDelay = AppConfig.debounceInMs;
  /**
   * An arrow function, because the menu gets it as a bare value and it still needs this component.
   * It reads the audience at the time of the search, so a newly bound one is used from then on. A
   * rejected search is passed on to the menu.
   */
  protected readonly search: FilterSearch<Type, Option> = async (type, text, page) =>
    type === 'user'
      ? (await this.audience().searchUsers(text, page)).map(value =>
          option({ type, value }, value.userId, value.screenName, value.avatar),
        )
      : (await this.audience().searchTeams(text, page)).map(value =>
          option({ type, value }, value.teamId, value.name, value.logo),
        );
}

function option(
  choice: AudienceChoice,
  id: number,
  name: string,
  picture?: { tiny?: string; url?: string },
): Option {
  // Prefers the tiny picture and falls back to the full one: a logo with just a url yields that
  // url. Without a picture the avatar is still an object, with an undefined url.
  return { type: choice.type, id, name, avatar: { url: picture?.tiny ?? picture?.url }, choice };
}
