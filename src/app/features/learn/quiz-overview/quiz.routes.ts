/*
 * Defines the addresses of the quiz area: categories with their contents, and quizzes played
 * within a module. The quiz state is provided at the category route, which makes it available to
 * the overview and its children. The outline and play pages are loaded on demand.
 */
import { ResolveFn, Routes } from '@angular/router';
import { MobileHeaderData } from '@app/core/store';
import {
  ModuleSidebarResolver,
  PlayDetailsResolver,
  QuizPlayExitGuard,
  UnsentAnswersGuard,
  loadModuleOutlinePage,
  loadQuizPlayPage,
} from '@app/features/player';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { drawerRoutes } from '../drawers/drawers.routes';
import { QuizContentContainerComponent } from './pages/quiz-content-container.component';
import { QuizContentEmptyViewComponent } from './pages/quiz-content-empty-view.component';
import { QuizOverviewComponent } from './pages/quiz-overview.component';
import { provideQuizState } from './state';

/**
 * Belongs to the child with the empty path, so categoryId is read from the parent. The top level,
 * all, offers search; another category offers the way back instead.
 */
const QuizMobileHeaderResolver: ResolveFn<MobileHeaderData> = ({ parent }) =>
  parent?.params['categoryId'] === 'all'
    ? { title: 'quiz', allowToSearch: true }
    : { title: 'quiz', allowToBack: true };

/**
 * The router takes the first match, so the redirect for a bare content id has to stay last: it
 * would also catch category and module. The name parentId is read by the selectors in the quiz
 * state and has to match there.
 */
export const quizRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'category/all' },
  {
    path: 'category/:categoryId',
    component: QuizOverviewComponent,
    providers: provideQuizState(),
    children: [
      {
        path: '',
        component: QuizContentEmptyViewComponent,
        resolve: { mobileHeader: QuizMobileHeaderResolver },
      },
      {
        path: ':parentId',
        component: QuizContentContainerComponent,
        data: mobileHeader('quiz', { allowToBack: true, allowToSort: true }),
      },
    ],
  },
  {
    path: 'module/:moduleId',
    loadComponent: loadModuleOutlinePage,
    resolve: { sidebar: ModuleSidebarResolver },
    children: [
      {
        path: ':contentId/play',
        resolve: { details: PlayDetailsResolver },
        data: mobileHeader('quiz', { allowToToggleDrawer: true }),
        children: [
          {
            path: 'versus/:opponentId',
            loadComponent: loadQuizPlayPage,
            canDeactivate: [UnsentAnswersGuard],
          },
          {
            path: '',
            loadComponent: loadQuizPlayPage,
            canDeactivate: [QuizPlayExitGuard],
            children: drawerRoutes,
          },
        ],
      },
    ],
  },
  // A content has pages only within a module.
  { path: ':contentId', redirectTo: '/error/unavailable' },
];
