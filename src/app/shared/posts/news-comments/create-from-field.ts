import { Injector, inject, runInInjectionContext } from '@angular/core';
import { FormControl } from '@angular/forms';
import { CreateOnce, CreateOptions } from '@app/core/rest/create-once';
import { first } from 'rxjs';

/**
 * Creates what is written in a field that outlives its page, once. An emptied field begins anew: what stood in it was
 * sent or given up. Call it where `inject()` works.
 */
export function createFromField<Body, Found extends object>() {
  const injector = inject(Injector);
  const creations = new Map<FormControl<string>, CreateOnce<Body, Found, Found>>();
  return (field: FormControl<string>, options: CreateOptions<Body, Found, Found>) => {
    let creation = creations.get(field);
    if (!creation) {
      creation = runInInjectionContext(injector, () => new CreateOnce(options));
      creations.set(field, creation);
      field.valueChanges.pipe(first(text => !text.trim())).subscribe(() => creations.delete(field));
    }
    return creation;
  };
}
