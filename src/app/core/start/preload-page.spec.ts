/*
 * Records each loader that runs while preloadPage walks a small route tree, and compares the names
 * in order. The area comes first, because its children are known only once it has loaded.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Route } from '@angular/router';
import { EmptyPage, setUpClient } from '@testing/client';
import { preloadPage } from './preload-page';

describe('loading a page ahead', () => {
  it.each([
    ['/home', ['area', 'list']],
    ['/home/7?tab=2', ['area', 'details']],
    ['/home/edit/7', ['area', 'editor']],
    ['/elsewhere', []],
  ])('%s loads %j and runs no guard', async (address, expected) => {
    const loaded: string[] = [];
    // Notes the name when called, not when made.
    const note =
      <Loaded>(name: string, result: Loaded) =>
      async () => (loaded.push(name), result);
    const page = (path: string, name: string): Route => ({ path, loadComponent: note(name, EmptyPage) });
    // "edit/7" doesn't fit ":id", which would leave "7" over with no children to take it.
    const children = [page('', 'list'), page('edit/:id', 'editor'), page(':id', 'details')];
    setUpClient({
      routes: [
        {
          path: 'home',
          canMatch: [note('guard', false)],
          loadChildren: note('area', [{ path: '', children }]),
        },
      ],
    });
    await preloadPage(TestBed.inject(Injector), address);
    // A guard that ran would appear here as "guard".
    expect(loaded).toEqual(expected);
  });
});
