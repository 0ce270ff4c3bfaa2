/*
 * Maps the addresses of the survey management to the list, the form and the preview. Creating and
 * editing share one lazily loaded form together with its guard; only editing and the preview fetch
 * a survey first, each by its own request, and the router hands it on as `survey` in the route
 * data.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { loadSurveyPage } from '@app/features/news';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { resolveRecord } from '@app/shared/layout/resolve-record';
import { routeId } from '@app/shared/layout/route-data';
import { SurveysPageComponent } from './pages/surveys-page.component';

const SurveyResolver = resolveRecord(route =>
  inject(SurveysApiService).getSurveyUsingGET(routeId(route, 'surveyId')),
);
const SurveyPreviewResolver = resolveRecord(route =>
  inject(SurveysApiService).previewUsingGET(routeId(route)),
);

/**
 * Spread into both routes of the form, so that neither can lose the guard against unsaved changes.
 */
const editor = {
  canDeactivate: [UnsavedChangesGuard],
  loadComponent: () =>
    import('./pages/surveys-create-form.component').then(m => m.SurveysCreateFormComponent),
};

export const surveysRoutes: Routes = [
  { path: '', pathMatch: 'full', data: mobileHeader('surveys'), component: SurveysPageComponent },
  { path: 'create', data: mobileHeader('create_survey'), ...editor },
  {
    path: 'edit/:surveyId',
    data: mobileHeader('edit_survey'),
    resolve: { survey: SurveyResolver },
    ...editor,
  },
  {
    path: 'preview/:id',
    data: mobileHeader('preview'),
    resolve: { survey: SurveyPreviewResolver },
    loadComponent: loadSurveyPage,
  },
];
