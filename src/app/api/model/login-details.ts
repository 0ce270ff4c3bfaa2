import { EnterpriseDTO } from './enterprise-dto';
import { UserPermissions } from './user-permissions';
import { UserProfileDTO } from './user-profile-dto';

/** What the server says about a user who has just signed in. */
export interface LoginDetails {
  user: UserProfileDTO & { username: string };
  enterprise: EnterpriseDTO;
  userPermissions: UserPermissions;
  initialPassword: boolean;
  showTermsOfUse: boolean;
}
