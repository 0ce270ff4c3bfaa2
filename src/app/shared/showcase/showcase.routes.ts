/*
 * Builds the routes of the showcase from one table that maps a path to a lazily loaded component.
 * The table is used twice: its keys become the list of links, handed to the page as route data,
 * and its entries become the child routes. Links and routes thus can't get out of step, and a new
 * control takes only one new line.
 */
import { Route, Routes } from '@angular/router';
import { SIGNED_IN } from './samples';

/** One line for each control; its file shows it in all its states. */
const CONTROLS: Record<string, Route['loadComponent']> = {
  // The import sits inside a function, so the code of a control is loaded only when its route is
  // opened. No then is needed to pick the class, because the router takes the default export of
  // the module; each control file must have one. The path must be a literal for the bundler to
  // find the file and split it off.
  audience: () => import('./controls/audience.showcase'),
  avatar: () => import('./controls/avatar.showcase'),
  cards: () => import('./controls/cards.showcase'),
  dialogs: () => import('./controls/dialogs.showcase'),
  'empty-views': () => import('./controls/empty-views.showcase'),
  fields: () => import('./controls/fields.showcase'),
  files: () => import('./controls/files.showcase'),
  'form-page': () => import('./controls/form-page.showcase'),
  icons: () => import('./controls/icons.showcase'),
  lists: () => import('./controls/lists.showcase'),
  notices: () => import('./controls/notices.showcase'),
  players: () => import('./controls/players.showcase'),
  'post-editor': () => import('./controls/post-editor.showcase'),
  profiles: () => import('./controls/profiles.showcase'),
  spinners: () => import('./controls/spinners.showcase'),
  'table-page': () => import('./controls/table-page.showcase'),
  texts: () => import('./controls/texts.showcase'),
};

/**
 * One parent route with an empty path holds the page, and the controls are its children, so the
 * page stays in place while the outlet changes. No child has an empty path: the bare address of
 * the showcase shows the links beside an empty outlet. The links appear in the order of the table,
 * as Object.keys keeps the order in which such keys were written.
 */
const routes: Routes = [
  {
    path: '',
    // The providers on this route get an injector of their own, which serves the page and all
    // child routes. Whatever is outside the route keeps its own Store and UserService.
    loadComponent: () => import('./showcase.page'),
    providers: SIGNED_IN,
    data: { controls: Object.keys(CONTROLS) },
    children: Object.entries(CONTROLS).map(([path, loadComponent]) => ({ path, loadComponent })),
  },
];

/**
 * As a default export, the routes can be given to loadChildren with a bare import().
 */
export default routes;
