/*
 * Shows the controls that choose an audience, together with two dialogs, in named states. The
 * first field and the link share the `selection` signal: a choice made in one is written there and
 * shown by the other. The users' picker has a list of its own, which changes through its add and
 * remove events. The dialogs open on a click with fixed settings, and their answers are dropped.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { NewsSchedulePostDialogComponent } from '@app/shared/posts/news-schedule-post-dialog/news-schedule-post-dialog.component';
import { nextMinute } from '@app/shared/pickers/planned-time/planned-time';
import { SelectMultipleUsersContainerComponent } from '@app/shared/pickers/select-multiple-users/select-multiple-users-container.component';
import {
  SelectMultipleUsersComponent,
  SelectableUser,
} from '@app/shared/pickers/select-multiple-users/select-multiple-users.component';
import { ShareTargetDialogComponent } from '@app/shared/pickers/share-target/share-target-dialog.component';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { ShareTargetLinkComponent } from '@app/shared/pickers/share-target/share-target-link.component';
import { ShareTargetComponent } from '@app/shared/pickers/share-target/share-target.component';
import { SAMPLE_USERS, answerWithSamplePeople } from '../sample-people';
import { StateComponent } from '../state.component';

@Component({
  selector: 'trelva-audience-showcase',
  imports: [
    MatButton,
    SelectMultipleUsersComponent,
    SelectMultipleUsersContainerComponent,
    ShareTargetComponent,
    ShareTargetLinkComponent,
    StateComponent,
  ],
  template: `
    <trelva-state name="field">
      <trelva-share-target
        allowSharingWithEnterprise
        allowShowTeamsDialog
        [currentSelectedTarget]="selection()"
        (sendShareTargets)="selection.set($event)"
      />
      <trelva-share-target isEmpty showUsersTab />
    </trelva-state>
    <trelva-state name="link">
      <trelva-share-target-link
        allowSharingWithEnterprise
        showUsersTab
        [selectedTarget]="selection()"
        [showError]="!selection().target"
        (sendTargets)="selection.set($event)"
      />
    </trelva-state>
    <trelva-state name="users">
      <trelva-select-multiple-users-container
        [users]="users()"
        (addUser)="users.set([...users(), $event])"
        (removeUser)="remove($event)"
      />
    </trelva-state>
    <trelva-state name="10,000 users">
      <trelva-select-multiple-users [searchResults]="manyUsers" />
    </trelva-state>
    <trelva-state name="dialogs">
      <button matButton="outlined" (click)="openExport()">export</button>
      <button matButton="outlined" (click)="openSchedule()">schedule</button>
    </trelva-state>
  `,
  styles: `
    trelva-share-target,
    trelva-select-multiple-users,
    trelva-select-multiple-users-container {
      width: 100%;
      max-width: 480px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AudienceShowcase {
  private readonly dialogs = inject(DialogService);

  /**
   * Starts with two teams of which only the first is permanent, so both kinds are seen at once.
   * The `target` also steers the link: its error shows while `target` is empty, thus not at the
   * start.
   */
  protected readonly selection = signal<ShareTargetSelection>({
    teams: [
      { teamId: 1, name: 'Roastery 1', isPermanent: true },
      { teamId: 2, name: 'Logistics 2' },
    ],
    users: [],
    target: 'TEAMS',
  });
  /**
   * Handed over whole as search results, to see how the list copes with a great number of rows.
   */
  protected readonly manyUsers = SAMPLE_USERS;
  /**
   * Starts empty and grows by the `addUser` event. Each change sets a new array, since a signal
   * compares by reference and wouldn't notice a push into the old one.
   */
  protected readonly users = signal<SelectableUser[]>([]);

  constructor() {
    // Called in the constructor because that runs before Angular creates the pickers in the
    // template, so the sample answers are prepared by the time they exist.
    answerWithSamplePeople();
  }

  protected remove(removed: SelectableUser): void {
    // Compares ids, not objects, so the event may bring another instance of the same user. An id
    // that isn't in the list removes nothing.
    this.users.update(users => users.filter(user => user.userId !== removed.userId));
  }

  protected openExport(): void {
    // `void` marks the result as dropped on purpose: what is chosen in the dialog changes neither
    // `selection` nor `users`.
    void this.dialogs.open(ShareTargetDialogComponent, {
      data: { sharingWithEnterprise: true, showUsersTab: false, exportUsers: true },
    });
  }

  protected openSchedule(): void {
    // The times are worked out at each click, not once for the page, so they don't grow stale
    // while it stays open.
    void this.dialogs.open(NewsSchedulePostDialogComponent, {
      data: { title: 'schedule', itemName: 'post', inputDate: nextMinute(), minDate: nextMinute() },
    });
  }
}
