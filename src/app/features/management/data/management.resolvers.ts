/*
 * Fetches what management pages need before they open: the public profile of the enterprise whose
 * id is in the store, and an alert by the id in its route.
 */
import { inject } from '@angular/core';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { EnterprisesApiService } from '@app/api/enterprises/enterprises-api.service';
import { selectEnterpriseId } from '@app/core/store';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { Store } from '@ngrx/store';

/**
 * The id is read once per run; a later change in the store fetches nothing.
 */
export const EnterprisePublicProfileResolver = resolveRecord(() =>
  inject(EnterprisesApiService).getEnterprisePublicProfileUsingGET(
    Number(inject(Store).selectSignal(selectEnterpriseId)()),
  ),
);

export const AlertResolver = resolveRecord(route =>
  inject(EmergencyAlertsApiService).getAlertUsingGET(routeId(route)),
);
