/*
 * Maps the addresses of the content library to its list, the quiz editor, the step editor and the
 * LTI page. Resolvers load what a page needs before it opens, and both editors ask
 * `UnsavedChangesGuard` before they are left. The step editor serves three addresses that share
 * one route definition and differ in whether an existing content is loaded.
 */
import { CanActivateFn, RedirectCommand, ResolveFn, Route, Router, Routes } from '@angular/router';
import { inject } from '@angular/core';
import { recordIn } from '@app/core/start/form-reuse.strategy';
import { loadQuizEditorPage } from '@app/features/quiz-editor';
import { UnsavedChangesGuard } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { GameResolver, LtiConfigurationResolver } from '../learning-admin.resolvers';
import { ContentLibraryPageComponent } from './content-library-page.component';
import { CONTENT_LIBRARY, StepEditorType, isStepEditorType } from './content-link';
import { QuizzesPageComponent } from './quizzes-page.component';

/** One page for both addresses: the first save of a new content leads from one to the other. */
const quizEditor: Route = {
  path: '',
  component: QuizzesPageComponent,
  resolve: { editor: loadQuizEditorPage },
  runGuardsAndResolvers: 'paramsOrQueryParamsChange',
  canDeactivate: [UnsavedChangesGuard],
  children: [
    { path: 'create', children: [], data: mobileHeader('create_content') },
    { path: 'edit', children: [], data: mobileHeader('edit_content') },
  ],
};

/**
 * The type comes from the address, where anyone can type anything. A missing type or one of the
 * other editor, such as TRELVA, leads to the error page instead of an editor that can't show it.
 */
const stepEditorType: ResolveFn<StepEditorType> = ({ queryParamMap }) => {
  const type = queryParamMap.get('type');
  return isStepEditorType(type) ? type : new RedirectCommand(inject(Router).parseUrl('/error/unavailable'));
};

/** The first save puts the id of a new content into the address: whoever reloads then goes on editing it. */
const leadToCreated: CanActivateFn = ({ queryParams: { type, appId } }) =>
  !appId || inject(Router).createUrlTree([CONTENT_LIBRARY, 'edit-new', appId], { queryParams: { type } });

/**
 * `type` is resolved for every address of the step editor; `resolve` adds `details` where there is
 * a content to load.
 */
const stepEditor = (path: string, resolve?: Route['resolve']): Route => ({
  path,
  loadComponent: () =>
    import('../editor/content-library-create-form-container.component').then(
      m => m.ContentLibraryCreateFormContainerComponent,
    ),
  resolve: { type: stepEditorType, ...resolve },
  // Takes the place of the router's default rule: guards and resolvers run again only if
  // `recordIn` gives different values for the two snapshots.
  runGuardsAndResolvers: (shown, next) => recordIn(shown) !== recordIn(next),
  canDeactivate: [UnsavedChangesGuard],
  data: mobileHeader('content_library'),
});

/**
 * The list comes before `quizEditor`, whose path is empty too, so the bare address shows the list.
 * Only "create-new" has the `leadToCreated` guard: with type=MANUAL_TASK and appId=70 it leads to
 * "edit-new/70", keeping the type.
 */
export const libraryRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    component: ContentLibraryPageComponent,
    data: mobileHeader('content_library'),
  },

  quizEditor,
  { ...stepEditor('create-new'), canActivate: [leadToCreated] },
  stepEditor('edit-new/:appId', { details: GameResolver }),
  stepEditor('duplicate/:appId', { details: GameResolver }),
  {
    path: 'lti-configuration/:appId',
    loadComponent: () =>
      import('../lti/lti-configuration-page.component').then(m => m.LtiConfigurationPageComponent),
    resolve: { details: LtiConfigurationResolver },
    data: mobileHeader('lti_configuration'),
  },
];
