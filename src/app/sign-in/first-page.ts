import { LoginDetails } from '@app/api/model/login-details';

/**
 * Where a sign-in leads: first to what the user still owes, then into the client. A launch from a learning
 * platform opens its content, whatever else the user owes.
 */
export function firstPage({ initialPassword, showTermsOfUse }: LoginDetails, sessionType?: string): string {
  if (sessionType === 'LTI') {
    return '/home';
  }
  return initialPassword ? '/login/change-password' : showTermsOfUse ? '/login/terms-of-use' : '/home';
}
