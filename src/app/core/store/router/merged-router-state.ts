import { Params, RouterStateSnapshot } from '@angular/router';
import { RouterStateSerializer } from '@ngrx/router-store';

/** The route data `mobileHeader`: what the header of small screens shows on a page. */
export interface MobileHeaderData {
  /** A translation key. */
  title?: string;
  allowToBack?: boolean;
  allowToSearch?: boolean;
  allowToSeeNotifications?: boolean;
  allowToManageAccount?: boolean;
  allowToSort?: boolean;
  allowToToggleDrawer?: boolean;
  allowToMarkAsRead?: boolean;
  allowToDelete?: boolean;
  allowToClose?: boolean;
  allowToReset?: boolean;
}

export interface MergedRouterState {
  snapshot: { params: Params };
  url: string;
  mobileHeaderData?: MobileHeaderData;
}

/** Keeps the parameters of all levels of the route as one record; the deeper level wins. */
export class MergedRouterStateSerializer implements RouterStateSerializer<MergedRouterState> {
  serialize(routerState: RouterStateSnapshot): MergedRouterState {
    let route = routerState.root;
    let params = route.params;
    while (route.firstChild) {
      route = route.firstChild;
      params = { ...params, ...route.params };
    }
    return {
      snapshot: { params },
      url: routerState.url,
      mobileHeaderData: route.data['mobileHeader'] as MobileHeaderData | undefined,
    };
  }
}
