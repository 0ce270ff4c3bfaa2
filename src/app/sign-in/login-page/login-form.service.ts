import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells the sign-in form to empty its password. */
@Injectable({ providedIn: 'root' })
export class LoginFormService {
  private readonly resets = new Subject<void>();
  readonly reset$ = this.resets.asObservable();

  triggerReset(): void {
    this.resets.next();
  }
}
