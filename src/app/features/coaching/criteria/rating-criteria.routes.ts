/*
 * Gives the criteria list the empty path and uses one form component for both creating and
 * editing. Only the edit route has an id in its path, and it resolves that criterion before the
 * form opens.
 */
import { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { RatingCriteriaResolver } from '../data/coaching.resolvers';
import { RatingCriteriaCreateComponent } from './rating-criteria-create.component';
import { RatingCriteriaPageComponent } from './rating-criteria-page.component';

/**
 * Spread into both form routes, so leaving either of them asks the same guard.
 */
const FORM = { component: RatingCriteriaCreateComponent, canDeactivate: [UnsavedChangesGuard] };

export const ratingCriteriaRoutes: Routes = [
  { path: '', component: RatingCriteriaPageComponent, data: mobileHeader('ranking_criteria') },
  { ...FORM, path: 'create', data: mobileHeader('create_criteria') },
  {
    ...FORM,
    path: 'edit/:id',
    data: mobileHeader('edit_criteria'),
    resolve: { criteria: RatingCriteriaResolver },
  },
];
