import { Route, Routes } from '@angular/router';

/** One line for each control; its file shows it in all its states. */
const CONTROLS: Record<string, Route['loadComponent']> = {
  avatar: () => import('./controls/avatar.showcase'),
  dialogs: () => import('./controls/dialogs.showcase'),
  icons: () => import('./controls/icons.showcase'),
  notices: () => import('./controls/notices.showcase'),
  spinners: () => import('./controls/spinners.showcase'),
};

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('./showcase.page'),
    data: { controls: Object.keys(CONTROLS) },
    children: Object.entries(CONTROLS).map(([path, loadComponent]) => ({ path, loadComponent })),
  },
];

export default routes;
