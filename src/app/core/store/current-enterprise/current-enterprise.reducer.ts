/*
 * Keeps the enterprise as a partial record that grows by merging: a key missing from a payload
 * leaves its stored value alone.
 */
import { createReducer, on } from '@ngrx/store';
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import * as CurrentEnterpriseActions from './current-enterprise.actions';

/**
 * `name` stays a string throughout: merging { logo } into { name: 'Acme' } keeps 'Acme', as does a
 * payload whose name is null or undefined.
 */
export type CurrentEnterpriseState = Partial<EnterpriseDTO> & { name: string };

export const initialState: CurrentEnterpriseState = { name: '' };

export const currentEnterpriseReducer = createReducer(
  initialState,
  on(
    CurrentEnterpriseActions.setCurrentEnterpriseData,
    CurrentEnterpriseActions.updateEnterpriseDetails,
    (state, { enterprise }): CurrentEnterpriseState => ({
      ...state,
      ...enterprise,
      name: enterprise.name ?? state.name,
    }),
  ),
  on(
    CurrentEnterpriseActions.setCurrentEnterpriseTermsOfUse,
    (state, { termsOfUse }): CurrentEnterpriseState => ({ ...state, termsOfUse }),
  ),
);
