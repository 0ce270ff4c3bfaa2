import { AbstractControl } from '@angular/forms';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Observable, catchError, debounceTime, distinctUntilChanged, filter, of, switchMap } from 'rxjs';
import { PasswordStrengthStatus } from './password-strength-status';

/**
 * The verdict on what is being typed, asked for with `check` whenever the typing rests. A failed check
 * says nothing against the password: the server judges it again when it is saved.
 */
export function livePasswordStatus(
  newPassword: AbstractControl<string>,
  check: (password: string) => Observable<PasswordStrengthStatus>,
): Observable<PasswordStrengthStatus> {
  return newPassword.valueChanges.pipe(
    debounceTime(APP_CONSTANTS.debounceInMs),
    distinctUntilChanged(),
    filter(password => password !== ''),
    switchMap(password => check(password).pipe(catchError(() => of({ message: '', isValid: true })))),
  );
}
