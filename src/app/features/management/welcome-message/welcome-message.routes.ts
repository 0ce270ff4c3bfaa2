/*
 * Loads the templates and the public profile before the welcome message page opens, and has a
 * guard check for unsaved changes when the user leaves.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { selectEnterpriseId } from '@app/core/store';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { Store } from '@ngrx/store';
import { Observable, forkJoin } from 'rxjs';
import { WelcomeMessageContainerComponent, WelcomeMessageData } from './welcome-message-container.component';

/**
 * forkJoin waits until both requests have completed and emits once; if either fails, there is no
 * partial result.
 */
const WelcomeMessageResolver = resolveRecord((): Observable<WelcomeMessageData> => {
  const enterprisesApi = inject(EnterprisesApiService);
  const enterpriseId = Number(inject(Store).selectSignal(selectEnterpriseId)());
  return forkJoin({
    welcomeEmailTemplates: enterprisesApi.welcomeEmailModelUsingGET(enterpriseId),
    enterprisePublicProfile: enterprisesApi.getEnterprisePublicProfileUsingGET(enterpriseId),
  });
});

/**
 * The container reads its data under the key 'message', so the name has to change in both places.
 */
export const welcomeMessageRoutes: Routes = [
  {
    path: '',
    data: mobileHeader('welcome_message'),
    resolve: { message: WelcomeMessageResolver },
    canDeactivate: [UnsavedChangesGuard],
    component: WelcomeMessageContainerComponent,
  },
];
