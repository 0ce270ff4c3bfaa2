/*
 * Lists the surveys in a sortable table and gives each row a menu that fits its status. The
 * constants at the top drive it: one maps columns to the server's sort orders, one maps statuses
 * to labels, and one says which steps are open in which status. A chosen step runs in
 * SurveyActionsService. The list is loaded again when that step emits a value or when
 * SurveyStatusService reports that it is outdated.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { SurveyDTO, SurveyStatus } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { TextKey } from '@app/core/language/text-key';
import { selectCurrentUserId } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { SurveyStatusService } from '@app/shared/posts/survey-status.service';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SurveyActionsService } from '../data/survey-actions.service';

/** For each column, the server's order when it ascends and when it descends. */
const SURVEY_SORT_ORDERS: Record<string, [string, string]> = {
  created: ['CREATION_DATE_ASC', 'CREATION_DATE_DESC'],
  title: ['TITLE_A_TO_Z', 'TITLE_Z_TO_A'],
  creator: ['AUTHOR_A_TO_Z', 'AUTHOR_Z_TO_A'],
  status: ['STATUS_DRAFT_FIRST', 'STATUS_DRAFT_LAST'],
  responses: ['RESPONSES_LEAST_FIRST', 'RESPONSES_MOST_FIRST'],
};

/**
 * What the server calls LIVE and INACTIVE reads as published and unpublished here.
 */
const STATUS_LABELS: Record<string, TextKey> = {
  DRAFT: 'draft',
  SCHEDULED: 'scheduled',
  LIVE: 'published',
  INACTIVE: 'unpublished',
};

/**
 * Describes one menu entry by the name of the method that it calls, so a misspelt step fails to
 * compile.
 */
interface MenuAction {
  /**
   * The export is left out because it returns nothing, while menuOf subscribes to whatever the
   * method returns.
   */
  action: Exclude<keyof SurveyActionsService, 'exportResponses'>;
  text: TextKey;
  icon: IconName;
  /**
   * The entry appears just for a survey in one of these statuses.
   */
  statuses: SurveyStatus[];
}

/**
 * The order here is the order in the menu. One method may stand behind two texts: schedule is
 * called schedule for a draft and reschedule once a time is set. A SCHEDULED survey gets publish,
 * reschedule, remove_schedule, duplicate and delete; a LIVE one gets duplicate and unpublish, so
 * it can't be deleted before it is unpublished.
 */
const ACTIONS: MenuAction[] = [
  { action: 'publish', text: 'publish', icon: 'publish--small', statuses: ['DRAFT', 'SCHEDULED'] },
  { action: 'schedule', text: 'schedule', icon: 'schedule--small', statuses: ['DRAFT'] },
  { action: 'schedule', text: 'reschedule', icon: 'schedule--small', statuses: ['SCHEDULED'] },
  { action: 'unschedule', text: 'remove_schedule', icon: 'unschedule--small', statuses: ['SCHEDULED'] },
  {
    action: 'duplicate',
    text: 'duplicate',
    icon: 'duplicate--small',
    statuses: ['DRAFT', 'SCHEDULED', 'LIVE', 'INACTIVE'],
  },
  { action: 'unpublish', text: 'unpublish', icon: 'hide--small', statuses: ['LIVE'] },
  { action: 'delete', text: 'delete', icon: 'delete--small', statuses: ['DRAFT', 'SCHEDULED', 'INACTIVE'] },
];

/** All surveys of the company, from the draft to the export of the answers. */
@Component({
  selector: 'trelva-surveys-page',
  imports: [
    AsyncPipe,
    MatButton,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    MatTooltip,
    MenuButtonComponent,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './surveys-page.component.html',
  styleUrl: './surveys-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SurveysPageComponent {
  private readonly surveysApi = inject(SurveysApiService);
  protected readonly actions = inject(SurveyActionsService);

  protected readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);
  /**
   * The sortable columns come from the keys of the sort orders, in the order written there. A key
   * added there becomes a column too.
   */
  protected readonly columns = [...Object.keys(SURVEY_SORT_ORDERS), 'actions'];
  protected readonly statusLabels = STATUS_LABELS;
  protected readonly surveys = new TablePage({
    sort: { active: 'created', direction: 'desc' },
    filters: new FormGroup({}),
    // The first of a pair is for ascending, the second for everything else: created with desc
    // gives CREATION_DATE_DESC. A column without a pair sends undefined as the order.
    load: ({ page, sort: { active, direction } }) =>
      this.surveysApi.searchSurveysUsingGET(
        SURVEY_SORT_ORDERS[active]?.[direction === 'asc' ? 0 : 1],
        page,
        APP_CONSTANTS.pageSize,
      ),
    key: survey => survey.id,
  });

  constructor() {
    // takeUntilDestroyed without an argument needs the injection context, so this stays in the
    // constructor. It ends the subscription with the page, which would otherwise go on reloading a
    // list nobody sees.
    inject(SurveyStatusService)
      .outdated.pipe(takeUntilDestroyed())
      .subscribe(() => this.surveys.reload());
  }

  /**
   * Edit and preview are links and stand first; the steps from ACTIONS follow. For an INACTIVE
   * survey the first place holds false instead of the edit link.
   */
  protected menuOf(survey: SurveyDTO): MenuEntries {
    const { id, status } = survey;
    return [
      status !== 'INACTIVE' && { text: 'edit', icon: 'edit--small', link: ['/management/surveys/edit', id] },
      { text: 'preview', icon: 'preview--small', link: ['/management/surveys/preview', id] },
      ...ACTIONS.filter(({ statuses }) => statuses.includes(status)).map(({ action, text, icon }) => ({
        text,
        icon,
        isDanger: action === 'delete',
        // The method is looked up by name and called on the service itself, so its this stays
        // intact. The survey is the one from the row, and the list is reloaded when a value
        // arrives, not when the entry is clicked.
        run: () => this.actions[action](survey).subscribe(() => this.surveys.reload()),
      })),
    ];
  }
}
