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
  private readonly late: EnvironmentInjector[] = [];

  constructor(private readonly platform: PlatformRef) {
    super();
  }

  get platformRef(): PlatformRef {
    return Object.create(this.platform, { injector: { value: this } }) as PlatformRef;
  }

  add(injector: EnvironmentInjector): void {
    this.late.push(injector);
  }

  override get<T>(token: ProviderToken<T>, notFoundValue?: unknown, options?: InjectOptions): T {
    for (const injector of this.late) {
      const found = injector.get<unknown>(token, NOTHING, { self: true });
      if (found !== NOTHING) {
        return found as T;
      }
    }
    return this.platform.injector.get<unknown>(token, notFoundValue, options) as T;
  }
}
