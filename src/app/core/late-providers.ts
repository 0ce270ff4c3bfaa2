import { EnvironmentInjector, InjectOptions, Injector, PlatformRef, ProviderToken } from '@angular/core';
import { BootstrapContext } from '@angular/platform-browser';

const NOTHING = {};

/**
 * Lets providers join the root after the start, so that the first download is free of them.
 *
 * What the root does not have, it asks its platform for. This injector stands in the platform's place,
 * and looks among the late providers first: for whoever injects them, they are provided in the root.
 */
export class LateProviders extends Injector implements BootstrapContext {
  private late: EnvironmentInjector | undefined;

  constructor(private readonly platform: PlatformRef) {
    super();
  }

  get platformRef(): PlatformRef {
    return Object.create(this.platform, { injector: { value: this } }) as PlatformRef;
  }

  add(injector: EnvironmentInjector): void {
    this.late = injector;
  }

  override get<T>(token: ProviderToken<T>, notFoundValue?: unknown, options?: InjectOptions): T {
    const found = this.late ? this.late.get<unknown>(token, NOTHING, { self: true }) : NOTHING;
    return found === NOTHING
      ? (this.platform.injector.get<unknown>(token, notFoundValue, options) as T)
      : (found as T);
  }
}
