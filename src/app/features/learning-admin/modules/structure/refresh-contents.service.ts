import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells the lists of a module's contents that they have to load again. */
@Injectable({ providedIn: 'root' })
export class RefreshContentsService {
  private readonly requests = new Subject<void>();

  readonly refreshContents$ = this.requests.asObservable();

  refreshContents(): void {
    this.requests.next();
  }
}
