import {
  ApplicationRef,
  ComponentRef,
  EnvironmentInjector,
  Type,
  createComponent,
  inputBinding,
  outputBinding,
} from '@angular/core';

/** Puts something that lies over the page at the end of it; its output `closed` takes it away again. */
export function appendToPage<Component>(
  environmentInjector: EnvironmentInjector,
  component: Type<Component>,
  inputs: Record<string, unknown>,
): void {
  const view: ComponentRef<Component> = createComponent(component, {
    environmentInjector,
    bindings: [
      ...Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value)),
      outputBinding('closed', () => view.destroy()),
    ],
  });
  document.body.append(view.location.nativeElement);
  environmentInjector.get(ApplicationRef).attachView(view.hostView);
}
