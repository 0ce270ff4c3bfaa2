/*
 * Builds the chain that LateProviders is meant for: a platform, a root whose parent is the late
 * injector, and a session below the root that joins afterwards. The same root is asked before and
 * after the joining.
 */
import {
  EnvironmentInjector,
  InjectionToken,
  Injector,
  PlatformRef,
  createEnvironmentInjector,
  inject,
} from '@angular/core';
import { LateProviders } from './late-providers';

const EARLY = new InjectionToken<string>('early');
const LATE = new InjectionToken<string>('late');
const BOTH = new InjectionToken<string>('both');
const EMPTY = new InjectionToken<undefined>('empty');
const NEVER = new InjectionToken<string>('never');

it('lets the root inject what joins it after the start', () => {
  // An injector is all that LateProviders uses of its platform here.
  const platform = { injector: Injector.create({ providers: [{ provide: EARLY, useValue: 'platform' }] }) };
  const late = new LateProviders(platform as unknown as PlatformRef);
  const root = createEnvironmentInjector(
    [{ provide: BOTH, useValue: 'root' }],
    late.platformRef.injector as EnvironmentInjector,
  );
  expect(() => root.get(LATE)).toThrow();
  expect(root.get(LATE, null)).toBeNull();

  const session = createEnvironmentInjector(
    [
      { provide: LATE, useFactory: () => `late, with the ${inject(BOTH)} and the ${inject(EARLY)}` },
      { provide: EARLY, useValue: 'session' },
      { provide: EMPTY, useValue: undefined },
    ],
    root,
  );
  late.add(session);
  // The session's own EARLY wins over the platform's, while BOTH comes from its parent, the root.
  expect(root.get(LATE)).toBe('late, with the root and the session');
  expect(root.get(BOTH)).toBe('root');
  // A provided undefined counts as found.
  expect(root.get(EMPTY)).toBeUndefined();
  // The session is asked for its own providers only; otherwise it would ask the root, which would
  // ask it again without end.
  expect(root.get(NEVER, null)).toBeNull();
  expect(() => root.get(NEVER)).toThrow();
});
