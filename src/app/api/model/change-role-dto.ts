/*
 * Carries the one role that a role change sets.
 */
import { Role } from './user-profile-dto';

export interface ChangeRoleDTO {
  role: Role;
}
