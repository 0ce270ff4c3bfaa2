/**
 * Carries the new password alone; neither the user nor the old password is part of it.
 */
export interface SetPasswordDTO {
  newPassword: string;
}
