import { DestroyRef, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TextKey } from '@app/core/language/text-key';
import { selectCurrentEnterprise, selectIsOnlyTeamAdmin, selectIsRestrictedReporting } from '@app/core/store';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { TeamsApiService } from '@app/core/rest/teams-api.service';
import { UsersApiService } from '@app/core/rest/users-api.service';
import { AppConfig } from '@app/core/util/app-config';
import { Settings } from '@app/core/session/settings/settings.service';

type User = Pick<UserProfileDTO, 'userId' | 'screenName' | 'avatar'>;
type Team = Pick<TeamProfileDTO, 'teamId' | 'name' | 'logo'>;

/** Without a value it is everybody; the type then only says which search opens first. */
export type AudienceChoice = { type: 'user'; value: User | null } | { type: 'team'; value: Team | null };
export type UserOrTeamSelection = undefined | ['user', User] | ['team', Team];
export interface AudienceQuery {
  userId?: number;
  teamId?: number;
}

const SETTING = 'filters.userOrTeam';

/**
 * Whom a report is about: everybody, a team or a person. All older reports remember the same choice.
 * Make it where `inject()` works.
 */
export class ReportAudience {
  private readonly destroyRef = inject(DestroyRef);
  private readonly store = inject(Store);
  private readonly settings = inject(Settings);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly usersApi = inject(UsersApiService).named;
  private readonly teamsApi = inject(TeamsApiService).named;
  private readonly enterprise = this.store.selectSignal(selectCurrentEnterprise);
  private readonly isRestricted = this.store.selectSignal(selectIsRestrictedReporting);
  private readonly choice = signal<AudienceChoice>({ type: 'team', value: null });
  /** What a refusal has made us look up. */
  private doubted?: AudienceChoice;

  readonly isOnlyTeamAdmin = this.store.selectSignal(selectIsOnlyTeamAdmin);
  readonly hideUserTab: boolean;
  readonly type = computed(() => this.choice().type);
  readonly selection = computed((): UserOrTeamSelection => {
    const { type, value } = this.choice();
    return value ? (type === 'user' ? [type, value] : [type, value]) : undefined;
  });

  /** What narrows a request. Undefined while a team manager has no team: then nothing may be asked for. */
  readonly query = computed(
    (): AudienceQuery | undefined => {
      const selection = this.selection();
      if (!selection) {
        return this.isOnlyTeamAdmin() ? undefined : {};
      }
      return selection[0] === 'user' ? { userId: selection[1].userId } : { teamId: selection[1].teamId };
    },
    { equal: (a, b) => JSON.stringify(a) === JSON.stringify(b) },
  );

  /** For a report that can be exported only for somebody: what has to be chosen first. */
  readonly missingChoice = computed((): TextKey | undefined => {
    if (this.selection()) {
      return undefined;
    }
    return this.hideUserTab ? 'export_needs_team' : 'export_needs_user_or_team';
  });

  readonly name = computed(() => {
    const selection = this.selection();
    if (!selection) {
      return (this.query() && this.enterprise().name) ?? '';
    }
    return selection[0] === 'user' ? selection[1].screenName : selection[1].name;
  });

  /** A team manager who has not chosen yet begins with the first of their teams. */
  readonly firstTeams = new LoadedRecord({
    query: computed(() => (this.query() ? undefined : '')),
    load: text => this.searchTeams(text, 0),
    loaded: ([team]) => team && this.select({ type: 'team', value: team }),
  });

  constructor({ hideUserTab = false } = {}) {
    this.hideUserTab = hideUserTab || this.isOnlyTeamAdmin();
    const stored = this.settings.get<AudienceChoice>(SETTING);
    const isUsable = isWhole(stored) && (stored.type === 'team' || !this.hideUserTab);
    this.choice.set(isUsable ? stored : { type: this.hideUserTab ? 'team' : 'user', value: null });
    if (this.query()) {
      this.select(this.choice());
    }
  }

  select(choice: AudienceChoice): void {
    this.choice.set(choice);
    this.settings.put(SETTING, withoutDetails(choice));
  }

  everyone(): void {
    this.select({ type: this.type(), value: null });
  }

  /**
   * For when the server refuses a report. A team or person that is no longer on offer would make it refuse every
   * report from now on, so that choice is given up.
   */
  async dropIfGone(): Promise<void> {
    const choice = this.choice();
    if (choice === this.doubted || !choice.value) {
      return;
    }
    this.doubted = choice;
    const [name, { userId, teamId } = {}] = [this.name(), this.query()];
    const isOffered = await (
      choice.type === 'user'
        ? this.searchUsers(name, 0).then(users => users.some(user => user.userId === userId))
        : this.searchTeams(name, 0).then(teams => teams.some(team => team.teamId === teamId))
    ).catch(() => true);
    this.doubted = undefined;
    if (!isOffered && choice === this.choice() && !this.destroyRef.destroyed) {
      this.everyone();
      this.notices.warning('report_audience_gone', { name });
    }
  }

  searchUsers(filter: string, page: number): Promise<User[]> {
    return this.usersApi.getListUsersSearchSimpleUsingGET({
      filter,
      sortField: 'lastname',
      order: 'asc',
      excludeAnonymousUsers: this.isRestricted(),
      page,
      pageSize: AppConfig.pageSize,
      managed: false,
    });
  }

  searchTeams(filterTeamName: string, page: number): Promise<Team[]> {
    return this.teamsApi.getListTeamsSearchSimpleUsingGET({
      filterTeamName,
      sortField: 'name',
      order: 'asc',
      excludeSmallTeams: this.isRestricted(),
      onlyReports: this.isOnlyTeamAdmin(),
      page,
      pageSize: AppConfig.pageSize,
    });
  }
}

/** What comes out of the storage may be damaged, and a team without its id would pass for everybody. */
function isWhole(stored: AudienceChoice | undefined): stored is AudienceChoice {
  const isNamed = (id: unknown, name: unknown) => Number.isInteger(id) && typeof name === 'string';
  return stored?.type === 'user'
    ? !stored.value || isNamed(stored.value.userId, stored.value.screenName)
    : stored?.type === 'team' && (!stored.value || isNamed(stored.value.teamId, stored.value.name));
}

/** The storage outlasts the session, and a profile holds more about a person than a filter needs. */
function withoutDetails({ type, value }: AudienceChoice) {
  if (!value) {
    return { type, value };
  }
  return type === 'user'
    ? { type, value: { userId: value.userId, screenName: value.screenName } }
    : { type, value: { teamId: value.teamId, name: value.name } };
}
