import { Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';

/** What a resolver of the page's route has loaded, now and after each change of the address. */
export function routeData<Value>(key: string): Signal<Value> {
  return toSignal(inject(ActivatedRoute).data.pipe(map(data => data[key] as Value)), { requireSync: true });
}
