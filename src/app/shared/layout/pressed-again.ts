import { inject } from '@angular/core';
import { NavigationSkipped, Router } from '@angular/router';
import { filter } from 'rxjs';

/** Somebody presses the link of the page that is open: they want to see what is new on it. */
export const pressedAgain = () =>
  inject(Router).events.pipe(filter(event => event instanceof NavigationSkipped));
