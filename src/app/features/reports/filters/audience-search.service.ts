/*
 * Turns a search for an audience into the request that fits the report's source. `optionsOf` fixes
 * the source and returns a function of type, text and page, which a filter menu can call for each
 * search. That function asks for teams or users and maps the profiles to the common
 * `FilterOption`. The limits of the current user are read anew for each request.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { FilterOption, FilterSearch } from './filter-menu/filter-option';
import { AudienceType, ReportSourceType, reportLimits } from './share-target-filter';

export type Source = [type: ReportSourceType, id?: number];

/** Finds the teams and users that this user may narrow a report to. */
@Injectable({ providedIn: 'root' })
export class AudienceSearchService {
  private readonly reporting = inject(ReportingApiService).named;
  private readonly teamsApi = inject(TeamsApiService).named;
  private readonly limits = reportLimits();

  optionsOf(...source: Source): FilterSearch<AudienceType> {
    return (type, text, page) =>
      type === 'TEAM'
        ? this.teams(source, text, page).pipe(map(teams => teams.map(teamOption)))
        : this.users(source, text, page).pipe(map(users => users.map(userOption)));
  }

  /**
   * A missing id becomes 0, which only matters to the sources that send one. Without a page it
   * asks for the first, page 0.
   */
  teams([type, id = 0]: Source, filter: string, page = 0): Observable<TeamProfileDTO[]> {
    const query = { ...this.pageOf(page), excludeSmallTeams: this.limits.isRestrictedReport() };
    // There is no `default`, so that a new source type shows up as a missing return when
    // compiling.
    switch (type) {
      case 'MODULE':
        return this.reporting.searchModuleTargetTeamsUsingGET({ moduleId: id, filter, ...query });
      case 'COURSE':
        return this.reporting.searchCourseTargetTeamsUsingGET({ courseId: id, filter, ...query });
      case 'CONTENT':
        return this.reporting.searchLearningContentTargetTeamsUsingGET({
          learningContentId: id,
          filter,
          ...query,
        });
      case 'ENGAGEMENT':
        return this.teamsApi.getListTeamsSearchSimpleUsingGET({ filterTeamName: filter, ...query });
    }
  }

  /** Engagement is never about one person. */
  private users([type, id = 0]: Source, filter: string, page: number): Observable<UserProfileDTO[]> {
    const query = { filter, ...this.pageOf(page) };
    switch (type) {
      case 'MODULE':
        return this.reporting.searchModuleTargetUsersUsingGET({ moduleId: id, ...query });
      case 'COURSE':
        return this.reporting.searchCourseTargetUsersUsingGET({ courseId: id, ...query });
      // Meant for 'CONTENT', but 'ENGAGEMENT' would end here too, so a menu for engagement must
      // not offer users.
      default:
        return this.reporting.searchLearningContentTargetUsersUsingGET({ learningContentId: id, ...query });
    }
  }

  /**
   * What both searches send. `excludeSmallTeams` is added by `teams` alone.
   */
  private pageOf(page: number) {
    return { page, pageSize: APP_CONSTANTS.pageSize, onlyReports: this.limits.onlyReports() };
  }
}

/**
 * `avatar` is set even without a logo, so that the initials appear. Users get none, and so no
 * round picture.
 */
const teamOption = ({ teamId, name, logo }: TeamProfileDTO): FilterOption<AudienceType> => ({
  type: 'TEAM',
  id: teamId,
  name,
  avatar: { url: logo?.tiny ?? logo?.url },
});

const userOption = ({ userId, screenName }: UserProfileDTO): FilterOption<AudienceType> => ({
  type: 'USER',
  id: userId,
  name: screenName,
});
