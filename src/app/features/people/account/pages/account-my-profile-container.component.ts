/*
 * Joins the current user, the preferred language and the switch of the time tracker from the
 * store, and hands them to a compact card and the menu of settings. Nothing is changed here; the
 * pages that the menu leads to open in the profile panes, with `teams` as the default.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { matchSupportedLanguage } from '@app/core/language/languages';
import {
  selectCurrentUser,
  selectIsLearningTimeTrackerEnabled,
  selectPreferredLanguage,
} from '@app/core/store';
import { Store } from '@ngrx/store';
import { PersonCardComponent } from '../../profile/ui/person-card.component';
import { ProfilePanesComponent } from '../../profile/ui/profile-panes.component';
import { AccountToggleMenuComponent } from '../ui/account-toggle-menu.component';
import { ProfileMenuComponent } from '../ui/profile-menu.component';

/** One's own card and settings. */
@Component({
  selector: 'trelva-account-my-profile-container',
  imports: [AccountToggleMenuComponent, PersonCardComponent, ProfileMenuComponent, ProfilePanesComponent],
  template: `
    <trelva-profile-panes defaultPage="teams">
      <trelva-account-toggle-menu />
      <trelva-person-card isCompact [person]="user()" />
      <trelva-profile-menu
        [selectedLanguage]="language()"
        [learningTimeTrackerEnabled]="isTrackerEnabled()"
      />
    </trelva-profile-panes>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountMyProfileContainerComponent {
  private readonly store = inject(Store);
  private readonly preferredLanguage = this.store.selectSignal(selectPreferredLanguage);

  protected readonly user = this.store.selectSignal(selectCurrentUser);
  protected readonly isTrackerEnabled = this.store.selectSignal(selectIsLearningTimeTrackerEnabled);
  /**
   * Holds the name of the supported language that matches the preference. Without a match it is
   * undefined, which the menu takes as well, since its `selectedLanguage` is optional.
   */
  protected readonly language = computed(() => matchSupportedLanguage(this.preferredLanguage())?.name);
}
