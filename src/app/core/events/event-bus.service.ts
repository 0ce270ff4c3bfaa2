import { Injectable } from '@angular/core';
import { Observable, Subject, filter } from 'rxjs';
import { BusEvent, BusEventOf, BusEventType } from './bus-event';

/**
 * Carries events between areas and services that do not know each other. Nothing is kept: who
 * subscribes later has missed the event.
 */
@Injectable({ providedIn: 'root' })
export class EventBusService {
  private readonly events = new Subject<BusEvent>();

  /** The listeners have run when this returns, in the order in which they subscribed. */
  emit(event: BusEvent): void {
    this.events.next(event);
  }

  on<Type extends BusEventType>(type: Type): Observable<BusEventOf<Type>> {
    return this.events.pipe(filter(event => event.type === type)) as unknown as Observable<BusEventOf<Type>>;
  }
}
