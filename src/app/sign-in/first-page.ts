import { LoginDetails } from '@app/api/model/login-details';

/** Where a sign-in leads: first to what the user still owes, then into the client. */
export function firstPage({ initialPassword, showTermsOfUse }: LoginDetails): string {
  return initialPassword ? '/login/change-password' : showTermsOfUse ? '/login/terms-of-use' : '/home';
}
