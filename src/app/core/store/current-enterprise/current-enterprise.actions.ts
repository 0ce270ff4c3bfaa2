/*
 * Three events that change the stored enterprise: two carry a partial enterprise whose keys are
 * merged into the state, and the third replaces the terms of use alone.
 */
import { createAction, props } from '@ngrx/store';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';

export const setCurrentEnterpriseData = createAction(
  '[Authentication service] set current enterprise data',
  props<{ enterprise: Partial<EnterpriseDTO> }>(),
);
export const updateEnterpriseDetails = createAction(
  '[Enterprise management page] update enterprise details',
  props<{ enterprise: Partial<EnterpriseDTO> }>(),
);
export const setCurrentEnterpriseTermsOfUse = createAction(
  '[Notification service] set current enterprise terms of use',
  props<Pick<EnterpriseDTO, 'termsOfUse'>>(),
);
