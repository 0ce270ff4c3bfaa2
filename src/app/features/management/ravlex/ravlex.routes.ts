/*
 * Defines the single route of the add-on's area, whose resolver asks the server for the endpoint
 * addresses before the page opens and hands them over in the route's data as endpoints.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RavlexManagementApiService } from '@app/api/ravlex-management/ravlex-management-api.service';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { RavlexManagementPageComponent } from './ravlex-management-page.component';

const RavlexEndpointsResolver = resolveRecord(() =>
  inject(RavlexManagementApiService).getRavlexManagementApiEndpointsUsingGET(),
);

export const ravlexRoutes: Routes = [
  {
    path: '',
    data: mobileHeader('Ravlex'),
    resolve: { endpoints: RavlexEndpointsResolver },
    component: RavlexManagementPageComponent,
  },
];
