import { Injectable, inject } from '@angular/core';
import { AuthApiService } from '@app/api/auth/auth-api.service';
import { Observable, map } from 'rxjs';
import { PasswordStrengthStatus, toPasswordStrengthStatus } from './password-strength-status';

/** Asks the server of the current account how strong a new password is. */
@Injectable({ providedIn: 'root' })
export class PasswordStrengthService {
  private readonly authApi = inject(AuthApiService);

  calculateStrength(newPassword: string): Observable<PasswordStrengthStatus> {
    return this.authApi.calculateStrengthUsingPOST({ newPassword }).pipe(map(toPasswordStrengthStatus));
  }
}
