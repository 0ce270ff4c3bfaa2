/*
 * Edits the rights of one user as a list of predicates in a single form control. Loading resets
 * the control to the server's list, clicks go through `change`, and `held` mirrors the control as
 * a signal for the ticks and counts. Saving reads the rights afresh and merges the edits into
 * them, so that what a colleague has changed meanwhile is taken into account.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatRadioModule } from '@angular/material/radio';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { selectEnterpriseName } from '@app/core/store';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { saveOnTop } from '@app/shared/forms/record/save-on-top';
import { idInAddress, routeData } from '@app/shared/layout/route-data';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';
import {
  PermissionEntry,
  heldOf,
  mergeRights,
  permissionGroups,
  predicatesToSave,
  withEntries,
} from '../data/permission-groups';
import { USERS_LIST } from '../data/user-route';
import { EditedUserComponent } from '../ui/edited-user.component';

@Component({
  selector: 'trelva-user-edit-permissions',
  imports: [
    EditedUserComponent,
    FormPageComponent,
    MatCheckbox,
    MatRadioModule,
    RecordStateComponent,
    TranslatePipe,
  ],
  templateUrl: './user-edit-permissions.component.html',
  styleUrl: './user-edit-permissions.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserEditPermissionsComponent implements PageWithForm {
  private readonly authApi = inject(AuthApiService);
  private readonly usersApi = inject(UsersApiService);
  private readonly userId = idInAddress();
  /**
   * Read once, when the page is made, so the groups built from it stay the same.
   */
  private readonly offered = routeData<string[]>('permissions')();

  protected readonly companyName = inject(Store).selectSignal(selectEnterpriseName);
  protected readonly groups = permissionGroups(this.offered);

  private readonly form = formControl<string[]>([]);
  /**
   * Both `reset` and `setValue` emit here, so loading and clicking reach the signal alike. Until
   * the first of them the list is empty.
   */
  private readonly held = toSignal(this.form.valueChanges, { initialValue: [] });

  protected readonly record = new LoadedRecord({
    query: this.userId,
    // `forkJoin` gives a result only when both requests have succeeded, so the form can't show a
    // user without their rights.
    load: userId =>
      forkJoin({
        user: this.usersApi.getUserPublicProfileUsingGET(userId),
        predicates: this.authApi.listPredicatesUsingGET(userId),
      }),
    // `reset` also makes the control pristine, so rights just loaded don't count as a change.
    loaded: ({ predicates }) => this.form.reset(predicates),
  });
  protected readonly page = new FormPage({
    form: this.form,
    // Works from three lists: the rights as opened, as edited here, and as the server has them at
    // the time of saving.
    save: () =>
      saveOnTop({
        opened: this.record.value()?.predicates ?? [],
        edited: this.held(),
        read: () => this.authApi.listPredicatesUsingGET(this.userId()),
        merge: mergeRights,
        send: held =>
          this.authApi.setPredicatesUsingPOST(this.userId(), predicatesToSave(held, this.offered)),
      }),
    backTo: USERS_LIST,
  });

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  protected choiceOf(entry: PermissionEntry): string | undefined {
    return heldOf(entry, this.held());
  }

  protected countTicked(entries: PermissionEntry[]): number {
    // An entry with several options counts once, whichever of them is held.
    return entries.filter(entry => this.choiceOf(entry)).length;
  }

  protected tick(entries: PermissionEntry[], isTicked: boolean): void {
    this.change(withEntries(this.held(), entries, isTicked));
  }

  /**
   * Takes away what the entry held before it adds the choice, so that choosing one option gives up
   * the other.
   */
  protected choose(entry: PermissionEntry, predicate: string): void {
    this.change([...withEntries(this.held(), [entry], false), predicate]);
  }

  private change(predicates: string[]): void {
    // `setValue` from code leaves a control pristine, so without this line a click wouldn't count
    // as an unsaved change.
    this.form.markAsDirty();
    this.form.setValue(predicates);
  }
}
