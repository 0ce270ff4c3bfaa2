/*
 * Holds the form that creates a team or edits the one under the route's teamDetails. RecordForm
 * turns the loaded team into form values and the values into a request body, and it gets the calls
 * to read, find, create and update a team. FormPage wraps the same form for the page, saves
 * through the record and shows a duplicate name at the name field. Members are chosen in a dialog,
 * whose result is written back into the form. The guard for unsaved changes asks isFormDirty.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MediaApiService } from '@app/api/media/media-api.service';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { UserSummaryDTO } from '@app/api/model/user-summary-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { ErrorCodeEnum } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import {
  UploadLogoComponent,
  createLogoForm,
  toLogoValue,
} from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { entries, fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { TeamAutoDeletionInfoPanelComponent } from '@app/shared/people/team-auto-deletion-info-panel/team-auto-deletion-info-panel.component';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { LimitItemsToPipe } from '@app/shared/text/pipes/limit-items-to.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { ParentTeam, searchParentsOf } from '../data/parent-candidates';
import { TeamSavingService } from '../data/team-saving.service';
import { TeamsSelectUsersDialogComponent } from '../ui/teams-select-users-dialog.component';

/** Creates a team, or edits the one that the route has loaded. */
@Component({
  selector: 'trelva-teams-create-form',
  imports: [
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    LimitItemsToPipe,
    MatCheckbox,
    ReactiveFormsModule,
    SingleChoiceComponent,
    TeamAutoDeletionInfoPanelComponent,
    TranslatePipe,
    UploadLogoComponent,
  ],
  templateUrl: './teams-create-form.component.html',
  styles: `
    trelva-team-auto-deletion-info-panel:empty {
      display: none;
    }

    mat-checkbox {
      margin-block: -8px;
    }

    .link {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsCreateFormComponent implements PageWithForm {
  private readonly saving = inject(TeamSavingService);
  private readonly teamsApi = inject(TeamsApiService);
  private readonly usersApi = inject(UsersApiService);
  private readonly dialogs = inject(DialogService);
  private readonly translate = inject(TranslateService);
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));

  /**
   * Undefined on the create route, which has no resolver for teamDetails.
   */
  protected readonly team = routeData<TeamDetailedProfileDTO | undefined>('teamDetails');
  protected readonly maxTitleLength = APP_CONSTANTS.sectionTitleMaxLength;
  protected readonly form = new FormGroup({
    logo: createLogoForm(),
    name: formControl('', Validators.required, Validators.maxLength(this.maxTitleLength)),
    description: formControl(''),
    parentTeam: new FormControl<ParentTeam | null>(null),
    teamAdmin: new FormControl<UserSummaryDTO | null>(null),
    teamAdminReportAccess: formControl(false),
    members: formControl<UserSummaryDTO[]>([]),
  });
  /**
   * Members are merged as entries with their id as key, so that two people can change the list at
   * once. If the user swaps Al for Cy while a colleague swaps Bo for Di, the save adds Cy and
   * removes Al, and leaves the colleague's swap alone.
   */
  private readonly record = new RecordForm({
    form: this.form,
    record: this.team,
    // Runs without a team too, hence the optional chaining. Members are cut down to the three
    // fields that the dialog's result also has, so that stored and chosen members have the same
    // shape.
    toValue: team => ({
      logo: toLogoValue(team?.logo),
      name: team?.name,
      description: team?.description,
      parentTeam: team?.parentTeam,
      teamAdmin: team?.teamAdmin,
      teamAdminReportAccess: team?.teamAdminReportAccess,
      members: team?.members?.map(({ id, name, role }) => ({ id, name, role })),
    }),
    merge: fields({ members: entries(({ id }) => id) }),
    // The upload comes first because the body needs the logo it yields. Runs of white space in the
    // name become one space and the ends are trimmed: "  Bern   west " is sent as "Bern west". An
    // empty parent or admin turns from null into undefined, and JSON leaves undefined fields out.
    toBody: ({ logo: picture, name, parentTeam, teamAdmin, ...details }) =>
      this.upload(picture.mediaUUID, picture.imageFile).pipe(
        map(logo => ({
          ...details,
          logo,
          name: name.replace(/\s+/g, ' ').trim(),
          parentTeam: parentTeam ?? undefined,
          teamAdmin: teamAdmin ?? undefined,
        })),
      ),
    read: ({ teamId = 0 }) => this.teamsApi.getTeamPrivateProfileUsingGET(teamId),
    // The stored team as second argument is what tells an update from a creation in the saving
    // service.
    update: (stored, team) => this.saving.save(team, stored),
    create: team => this.saving.save(team),
    // Finds a team that may already have been created although the answer was lost. The search
    // results are narrowed to the exact name, so a search for "Bern" cannot take "Bern west" for
    // it. Only the first page of results is looked at.
    find: ({ name }) =>
      this.teamsApi.named
        .getListTeamsSearchSimpleUsingGET({ filterTeamName: name, page: 0, pageSize: APP_CONSTANTS.pageSize })
        .pipe(map(teams => teams.filter(team => team.name === name))),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    fieldErrors: { [ErrorCodeEnum.TEAM_NAME_ALREADY_EXISTS]: [this.form.controls.name, 'duplicate'] },
    backTo: '/management/teams/list',
  });

  /**
   * Guests get a translated prefix, as in "(guest) Bo". The text is looked up when the signal is
   * computed.
   */
  protected readonly memberNames = controlSignal(
    () => this.form.controls.members,
    ({ value }) =>
      value.map(({ name, role }) =>
        role === 'ROLE_GUEST_USER' ? `(${this.translate.instant('guest')}) ${name}` : name,
      ),
  );
  /**
   * The id is read once, when the component is created, and is undefined for a new team.
   */
  protected readonly searchParents = searchParentsOf(this.team()?.teamId);
  /**
   * Renames the fields of the search result to the id and name that the teamAdmin control holds.
   */
  protected readonly searchAdmins = (text: string): Observable<UserSummaryDTO[]> =>
    this.usersApi.named
      .getListUsersSearchSimpleUsingGET({ filter: text, page: 0, pageSize: APP_CONSTANTS.pageSize })
      .pipe(
        map(users =>
          users.map(({ userId, screenName, avatar }) => ({ id: userId, name: screenName, avatar })),
        ),
      );

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * The dialog speaks of userId and screenName and the form of id and name, so members are
   * translated on the way in and back.
   */
  protected async openSelectUsersDialog(): Promise<void> {
    const { members } = this.form.controls;
    const data = members.value.map(({ id, name, role }) => ({ userId: id, screenName: name, role }));
    const users = await this.dialogs.open(TeamsSelectUsersDialogComponent, { data });
    // Closing without a result leaves the members alone. An empty array is truthy and does clear
    // them.
    if (users) {
      // setValue does not mark a control as dirty, so without this line the guard could miss the
      // change. It comes first so that listeners to the new value already find the control dirty.
      members.markAsDirty();
      members.setValue(
        users.map(({ userId, screenName, role }) => ({
          id: userId,
          name: screenName,
          role: role ?? undefined,
        })),
      );
    }
  }
}
