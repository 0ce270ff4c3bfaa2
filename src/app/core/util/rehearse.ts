import { ApplicationRef, EnvironmentInjector, Type, createComponent } from '@angular/core';

/**
 * Makes a component once out of sight. The first one takes several times as long as the next: its code is compiled,
 * its styles are added and its icons parsed.
 */
export function rehearse(
  component: Type<unknown>,
  environmentInjector: EnvironmentInjector,
  inputs: Record<string, unknown> = {},
): void {
  const application = environmentInjector.get(ApplicationRef);
  const made = createComponent(component, { environmentInjector });
  try {
    Object.entries(inputs).forEach(([name, value]) => made.setInput(name, value));
    application.attachView(made.hostView);
    application.tick();
  } finally {
    made.destroy();
  }
}
