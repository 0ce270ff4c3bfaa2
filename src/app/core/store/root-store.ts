import {
  EnvironmentProviders,
  isDevMode,
  makeEnvironmentProviders,
  provideEnvironmentInitializer,
} from '@angular/core';
import { NavigationActionTiming, provideRouterStore, routerReducer } from '@ngrx/router-store';
import { provideStore } from '@ngrx/store';
import { accountsReducer } from './accounts/accounts.reducer';
import { currentEnterpriseReducer } from './current-enterprise/current-enterprise.reducer';
import { currentUserReducer } from './current-user/current-user.reducer';
import { connectDevtools } from './devtools';
import { emergencyAlertReducer } from './emergency-alert/emergency-alert.reducer';
import { globalSearchReducer } from './global-search/global-search.reducer';
import { MergedRouterStateSerializer } from './router/merged-router-state';
import { provideStoreFaultHandling } from './store-faults';

/** The slices that exist from the start; every area adds its own when it is first opened. */
export const ROOT_REDUCERS = {
  router: routerReducer,
  currentUser: currentUserReducer,
  currentEnterprise: currentEnterpriseReducer,
  globalSearch: globalSearchReducer,
  accounts: accountsReducer,
  emergencyAlert: emergencyAlertReducer,
};

export function provideRootStore(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideStore(ROOT_REDUCERS),
    provideStoreFaultHandling(),
    // The store never holds the address of a navigation that a guard refused.
    provideRouterStore({
      serializer: MergedRouterStateSerializer,
      navigationActionTiming: NavigationActionTiming.PostActivation,
    }),
    // Never in a release: the state holds the tokens of accounts in the background.
    isDevMode() ? provideEnvironmentInitializer(connectDevtools) : [],
  ]);
}
