/*
 * Lets the user choose between everybody who has the module and single teams or users, and writes
 * the choice into a form that the parent owns. The template works on that form with the shared
 * functions below, and `selection` mirrors its value back as a signal. The two search functions
 * feed the pickers page by page and send the module's id with each request.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { MatTabsModule } from '@angular/material/tabs';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { selectIsOnlyTeamAdmin, selectIsRestrictedReporting } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { PagedPickerComponent } from '@app/shared/pickers/search-select/paged-picker.component';
import { SelectMultipleTeamsComponent } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams.component';
import { SelectMultipleUsersComponent } from '@app/shared/pickers/select-multiple-users/select-multiple-users.component';
import {
  ShareTargetForm,
  addTeam,
  addUser,
  removeTeam,
  removeUser,
  updateTarget,
} from '@app/shared/pickers/share-target/share-target-form';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

const { pageSize } = APP_CONSTANTS;

/** Edits an audience inside a module's: all who have the module, or teams and users among them. */
@Component({
  selector: 'trelva-module-share-target-content',
  imports: [
    MatRadioButton,
    MatRadioGroup,
    MatTabsModule,
    PagedPickerComponent,
    SelectMultipleTeamsComponent,
    SelectMultipleUsersComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './module-share-target-content.component.html',
  styles: `
    mat-radio-group {
      display: grid;
      gap: 4px;
    }

    .choice {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    mat-tab-group,
    trelva-paged-picker {
      padding-block-start: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleShareTargetContentComponent {
  private readonly learningApi = inject(LearningApiService);
  private readonly store = inject(Store);

  /**
   * The parent creates this form and reads the result from it. This component has no output, so
   * replacing the form instead of changing it would lose the choice.
   */
  readonly parentForm = input.required<ShareTargetForm>();
  readonly moduleId = input.required<number>();

  /**
   * This and the next signal are read when a search for teams starts, so a search uses the state
   * of the store at that moment.
   */
  private readonly onlyReports = this.store.selectSignal(selectIsOnlyTeamAdmin);
  private readonly excludeSmallTeams = this.store.selectSignal(selectIsRestrictedReporting);
  /**
   * The raw value also includes controls that are disabled.
   */
  protected readonly selection = controlSignal(this.parentForm, form => form.getRawValue());
  /** Decided once, by what the form holds at the start. */
  protected readonly tabIndex = linkedSignal(() => {
    // The form's value is not a signal, so adding a user later does not switch the tab; just
    // another form would. No teams and two users open tab 1, one team and two users open tab 0,
    // and so does an empty form.
    const { teams, users } = this.parentForm().getRawValue();
    return users.length && !teams.length ? 1 : 0;
  });

  /**
   * A template reaches members of its class but not imports, hence these five fields.
   */
  protected readonly updateTarget = updateTarget;
  protected readonly addTeam = addTeam;
  protected readonly addUser = addUser;
  protected readonly removeTeam = removeTeam;
  protected readonly removeUser = removeUser;

  /**
   * An arrow function, so it keeps `this` when it is handed on as a value. The picker supplies
   * page and filter, the rest is added here.
   */
  protected readonly searchTeams = (page: number, filter: string) =>
    this.learningApi.named.searchManagementLearningModulesTeamsUsingGET({
      ...{ moduleId: this.moduleId(), filter, page, pageSize },
      onlyReports: this.onlyReports(),
      excludeSmallTeams: this.excludeSmallTeams(),
    });

  /**
   * The arguments go by position here, unlike in the search for teams, so their order has to match
   * the API method.
   */
  protected readonly searchUsers = (page: number, filter: string) =>
    this.learningApi.searchManagementLearningModulesUsersUsingGET(
      this.moduleId(),
      filter,
      false,
      page,
      pageSize,
    );
}
