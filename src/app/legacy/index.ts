/** The editor of quizzes, scenario videos and external contents. It reads what to open from the address. */
export const loadQuizEditorPage = () =>
  import('./games/console-games.component').then(m => m.ConsoleGamesComponent);

export { olderReportsRoutes } from './reports/older-reports.routes';
