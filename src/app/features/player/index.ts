export { QUIZ_TYPE_LABELS } from './data/content-kind';
export { buildContentUrl } from './data/content-url';
export { ModuleSidebarResolver, PlayDetailsResolver, QuizDetailsResolver } from './data/content.resolvers';
export { AnnotationsService } from './frame/data/annotations.service';
export { findContentFrame, postToFrame } from './frame/data/content-frame';
export { QuizExternalContentHtmlService } from './frame/data/quiz-external-content-html.service';
export { StoredAnnotationsService } from './frame/data/stored-annotations.service';
export { QuizPlayExitGuard, UnsentAnswersGuard } from './play/data/quiz-play-exit.guard';
export { QuizBestAttemptComponent } from './results/quiz-best-attempt.component';
export { QuizScoreComponent } from './results/quiz-score.component';
export { QuizLevelsPlayedContainerComponent } from './review/quiz-levels-played-container.component';
export { roleplayRoutes } from './roleplay/roleplay.routes';
export { QuizPlayActionsComponent } from './start/quiz-play-actions.component';
export { ActionsHeaderComponent } from './ui/actions-header.component';
export { QuizTitleDetailInfoComponent } from './ui/quiz-title-detail-info.component';
export { UnlockResults } from './unlock/unlock-results';
export { UnlockableContentDetailsCardComponent } from './unlock/unlockable-content-details-card.component';

/**
 * The dynamic import keeps the page out of the bundle of whoever imports this index; a plain
 * export like those above would tie it in. The code is fetched at the first call, and later calls
 * get the same module. The promise resolves to the component class itself, which is the form that
 * a route's `loadComponent` takes.
 */
export const loadModuleOutlinePage = () =>
  import('./outline/module-outline-page-container.component').then(
    m => m.ModuleOutlinePageContainerComponent,
  );

/**
 * Works the same way for the play page. The path has to stay a literal string, because the bundler
 * splits off the chunk by it.
 */
export const loadQuizPlayPage = () =>
  import('./play/pages/quiz-play-page.component').then(m => m.QuizPlayPageComponent);
