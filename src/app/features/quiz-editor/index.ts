/** The editor of quizzes, scenario videos and external contents. It reads what to open from the address. */
export const loadQuizEditorPage = () =>
  import('./console-games.component').then(m => m.ConsoleGamesComponent);
