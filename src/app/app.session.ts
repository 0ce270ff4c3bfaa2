/*
 * Holds what only signed-in users need and sets it going. `startSession` creates two injectors
 * below the root: the first provides the store and other services, the second registers reducers
 * and effects and starts the watchers. The second is not a child of the first, so it finds the
 * store only through `LateProviders`, which must have received the first injector by then.
 * `app.config.ts` imports this code on demand to keep it out of the first download.
 */
import {
  EnvironmentInjector,
  createEnvironmentInjector,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
import { NotificationCenterEffects, notificationCenterReducer } from '@app/features/notifications';
import { SvgService } from '@app/shared/media/svg-icon/svg.service';
import { holdReloads } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { CopiedTabsService } from '@app/core/session/accounts/copied-tabs.service';
import { AccountsStorageService } from '@app/core/session/accounts/accounts-storage.service';
import { ngAuthenticationService } from '@app/core/session/ng-authentication.service';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { LearningTimeTrackerService } from '@app/core/learning/learning-time-tracker.service';
import { LateProviders } from '@app/core/start/late-providers';
import { ChangedTermsService } from '@app/core/notifications/changed-terms.service';
import { NotificationPrompts } from '@app/core/notifications/notification-prompts';
import { NotificationsService } from '@app/core/notifications/notifications.service';
import { SHELL_ICONS } from '@app/shell/shell-icons';
import { loadNotices } from '@app/shell/shell-notices';
import { ignoreSecondClicks } from '@app/shell/second-click';
import { ShellPrompts } from '@app/shell/shell-prompts';
import { loadTermsDialog } from '@app/shell/terms-of-use/terms-of-use.service';
import { warmUp } from '@app/shell/warm-up';
import { watchPageArea } from '@app/shell/watch-page-area';
import { ConnectivityService } from '@app/shell/connectivity/connectivity.service';
import { EmergencyAlertService } from '@app/shell/emergency-alerts/emergency-alert.service';
import { LOAD_PENDING_ALERT_CARD } from '@app/shell/emergency-alerts/pending-alert-card';
import { LOAD_NOTIFICATION_BELL } from '@app/shell/header/notification-bell';
import { AccountsEffects } from '@app/core/store/accounts/accounts.effects';
import { SessionEffects } from '@app/core/store/accounts/session.effects';
import { EmergencyAlertEffects } from '@app/core/store/emergency-alert/emergency-alert.effects';
import { MuteChannelsEffects } from '@app/core/store/mute-channels/mute-channels.effects';
import { provideRootStore } from '@app/core/store/root-store';
import { announceCompanyColour } from '@app/core/theme/announce-company-colour';

/** What everybody can inject as soon as somebody signs in; the second half of `app.config.ts`. */
const SERVICES = [
  provideRootStore(),
  { provide: NotificationPrompts, useClass: ShellPrompts },
  {
    provide: LOAD_PENDING_ALERT_CARD,
    // The value is the function itself, so injecting it downloads nothing; the import starts when
    // somebody calls it.
    useValue: () =>
      import('@app/features/news/ui/news-alert-post.component').then(m => m.NewsAlertPostComponent),
  },
  {
    provide: LOAD_NOTIFICATION_BELL,
    useValue: () =>
      import('@app/features/notifications/ui/notification-center-dropdown.component').then(
        m => m.NotificationCenterDropdownComponent,
      ),
  },
];

/** What then works by itself, before the store learns of the first account. */
const WATCHERS = [
  provideState('notificationCenter', notificationCenterReducer),
  provideEffects(
    MuteChannelsEffects,
    EmergencyAlertEffects,
    NotificationCenterEffects,
    SessionEffects,
    AccountsEffects,
  ),
  provideEnvironmentInitializer(() => {
    // Initializers run in the order of their providers, so the reducer and the effects above are
    // registered before the first service here starts and can already react to its actions.
    inject(AccountsStorageService).init();
    // Not awaited: the services below start without waiting for its result.
    void inject(CopiedTabsService).init();
    inject(ConnectivityService).init();
    // Kept in a variable for the callback at the end, which may run when the injection context is
    // gone and `inject()` would throw.
    const alerts = inject(EmergencyAlertService);
    alerts.init();
    inject(ChangedTermsService).init();
    inject(NotificationsService).init();
    inject(LearnersRouteHistoryService).begins();
    inject(LearningTimeTrackerService).init();
    inject(SvgService).add(SHELL_ICONS);
    announceCompanyColour();
    watchPageArea();
    ignoreSecondClicks();
    holdReloads();
    warmUp();
    // The session does not wait for this, and a failed download is swallowed here so that it does
    // not surface as an unhandled rejection.
    loadNotices(() => alerts.loadAhead(), loadTermsDialog).catch(() => undefined);
  }),
];

/**
 * Meant for one call per application: each call creates new injectors and would start all the
 * watchers again.
 */
export function startSession(root: EnvironmentInjector): ngAuthenticationService {
  // Has to come first, because the effects created in the next line need the store from
  // `SERVICES`.
  root.get(LateProviders).add(createEnvironmentInjector(SERVICES, root));
  // The injector is not kept, as creating it already runs the initializers.
  createEnvironmentInjector(WATCHERS, root);
  return root.get(ngAuthenticationService);
}
