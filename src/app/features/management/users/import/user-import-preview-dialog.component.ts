/*
 * Lays the server's preview out as a table that can be narrowed to new or updated users, and
 * starts the import. Rows and columns are worked out once from the dialog's data; what changes
 * later is the filter, the busy state and whether another import came between.
 * `performImportUsers` locks the dialog, sends the settings behind the preview together with its
 * id, and leaves the answer to `conclude`, which either closes with an outcome or keeps the dialog
 * for another try.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { UserImportRowResultDTO } from '@app/api/model/user-import-row-result-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, tap } from 'rxjs';
import { ImportColumn, ImportTableComponent } from './import-table.component';
import { UserPreviewRow, mapInsertRows, mapUpdateRows } from './preview-rows';
import type { UserImportUpload } from './user-import-dialog.component';
import { UserImportPreviewColumnComponent } from './user-import-preview-column.component';
import { importParameters } from './user-import-settings';

export interface UserImportOutcome {
  /**
   * Can be true while `problemRows` is filled, as when one of two rows fails.
   */
  hasImported: boolean;
  problemRows: UserImportRowResultDTO[];
}

/** With the server's name of each. The permissions have many columns, and show as one. */
const VALUE_COLUMNS: (ImportColumn & { name?: string })[] = [
  { title: 'username', name: 'username', width: 170 },
  { title: 'first_name', name: 'firstName', width: 130 },
  { title: 'last_name', name: 'lastName', width: 140 },
  { title: 'screen_name', name: 'screenName', width: 180 },
  { title: 'password', name: 'password', width: 110 },
  { title: 'title', name: 'title', width: 190 },
  { title: 'email', name: 'email', width: 320 },
  { title: 'phone_number', name: 'phoneNumber', width: 190 },
  { title: 'date_of_birth', name: 'dateOfBirth', width: 190 },
  { title: 'preferred_language', name: 'preferredLanguage', width: 190 },
  { title: 'country', name: 'country', width: 190 },
  { title: 'gender', name: 'gender', width: 190 },
  { title: 'guest_user', name: 'guestUser', width: 190 },
  { title: 'locations', name: 'locations', width: 200 },
  { title: 'permissions', width: 260 },
  { title: 'teams', name: 'teamNames', width: 320 },
];

/**
 * A column without a name is that of the permissions, which have no cell of their own and are
 * judged by the row's flag.
 */
function isFilled({ values, isPermissionUpdated }: UserPreviewRow, name?: string): boolean {
  const cell = name ? values[name] : undefined;
  // A removed value counts as filled although it is empty: a phone number going from +41 to
  // nothing has to be seen on a phone too.
  return name ? !!cell?.value || !!cell?.isRemoved : isPermissionUpdated;
}

/** Shows what the file would change, and imports it. */
@Component({
  selector: 'trelva-user-import-preview-dialog',
  imports: [
    AsyncClickDirective,
    DialogTitleComponent,
    EmptyViewComponent,
    ImportTableComponent,
    MatButton,
    MatButtonToggleModule,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
    UserImportPreviewColumnComponent,
  ],
  templateUrl: './user-import-preview-dialog.component.html',
  styles: `
    mat-button-toggle-group {
      flex: none;
      align-self: start;
    }

    .link {
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserImportPreviewDialogComponent extends BaseDialog<UserImportUpload, UserImportOutcome> {
  static override readonly config: DialogConfig = { size: 'medium', closeOnNavigation: false };

  private readonly usersApi = inject(UsersApiService);
  private readonly notices = inject(SnackBarNotificationService);

  /**
   * These two stand before the fields that read them, since initialisers run in order. A list that
   * the preview leaves out becomes an empty one in the mappers.
   */
  protected readonly insertRows = mapInsertRows(this.data.preview.inserts);
  protected readonly updateRows = mapUpdateRows(this.data.preview.updates);
  protected readonly allRows = [...this.insertRows, ...this.updateRows];

  /** On a phone each column is a line of every row, so it has only those that the file fills. */
  protected readonly valueColumns = isLargeScreen()()
    ? VALUE_COLUMNS
    : VALUE_COLUMNS.filter(({ name }) => this.allRows.some(row => isFilled(row, name)));
  /**
   * The screen's size has been read once above, so the columns stay as they are while the dialog
   * is open.
   */
  protected readonly columns: ImportColumn[] = [
    { title: 'type', width: 116 },
    { title: 'user_import_result_row', width: 68 },
    ...this.valueColumns,
  ];

  protected readonly filter = signal<UserPreviewRow['type'] | 'all'>('all');
  /**
   * Picks among lists that exist already, with the filter's values as keys.
   */
  protected readonly rows = computed(
    () => ({ all: this.allRows, new: this.insertRows, updated: this.updateRows })[this.filter()],
  );
  /** Another import came between; the user has been told, and the next click imports all the same. */
  protected readonly hasOptimisticLocking = signal(false);
  protected readonly isBusy = signal(false);

  constructor() {
    super();
    // It has yet to tell which rows failed.
    this.closeOnBackUnless(this.isBusy);
  }

  protected readonly performImportUsers = () => {
    const { preview, settings } = this.data;
    this.setBusy(true);
    // `forceImport` is read at the click: false at first, true once `conclude` has seen
    // OPTIMISTIC_LOCKING.
    return this.usersApi.named
      .importUsersUsingPOST({
        ...importParameters(settings),
        promptPasswordChange: settings.promptPasswordChanged,
        forceImport: this.hasOptimisticLocking(),
        importId: preview.importId,
      })
      .pipe(
        tap(results => this.conclude(results)),
        finalize(() => this.setBusy(false)),
      );
  };

  /** An import can't be called back, so the dialog stays to tell how it ended. */
  private setBusy(isBusy: boolean): void {
    // The constructor gave this signal to `closeOnBackUnless`, so it has to change together with
    // the lock.
    this.isBusy.set(isBusy);
    this.setLocked(isBusy);
  }

  /**
   * Runs before `finalize`, so the dialog is still locked when it is closed from here.
   */
  private conclude(results: UserImportRowResultDTO[]): void {
    const hasImported = results.some(({ status }) => status === 'SUCCESS');
    // OPTIMISTIC_LOCKING is left out because it is answered by another click and not by a change
    // to the file.
    const problemRows = results.filter(
      ({ status }) => status !== 'SUCCESS' && status !== 'OPTIMISTIC_LOCKING',
    );
    // Nothing in this class sets it back, so each later click is forced as well.
    if (results.some(({ status }) => status === 'OPTIMISTIC_LOCKING')) {
      this.hasOptimisticLocking.set(true);
    }
    if (hasImported) {
      this.notices.success('users_successfully_imported');
    }
    // An answer of OPTIMISTIC_LOCKING alone doesn't close the dialog, which leaves the button
    // there for the second click. With SUCCESS and EXISTING_EMAIL it closes with `hasImported`
    // true and one problem row.
    if (hasImported || problemRows.length) {
      this.close({ hasImported, problemRows });
    }
  }
}
