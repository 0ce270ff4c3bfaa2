import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { MAT_RIPPLE_GLOBAL_OPTIONS } from '@angular/material/core';
import { MAT_FORM_FIELD_DEFAULT_OPTIONS } from '@angular/material/form-field';
import { LateProviders } from '@app/core/start/late-providers';

/** What only the areas and their dialogs need: header and menu show without waiting for it. */
const AREA_PROVIDERS = [
  {
    provide: MAT_FORM_FIELD_DEFAULT_OPTIONS,
    useValue: { appearance: 'outline', floatLabel: 'always', subscriptSizing: 'dynamic' },
  },
  { provide: MAT_RIPPLE_GLOBAL_OPTIONS, useValue: { disabled: true } },
];

/** Called with each area that is opened. */
export function provideForAreas(root: EnvironmentInjector): void {
  if (!root.get(MAT_FORM_FIELD_DEFAULT_OPTIONS, null)) {
    root.get(LateProviders).add(createEnvironmentInjector(AREA_PROVIDERS, root));
  }
}
