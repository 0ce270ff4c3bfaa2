export interface ChangePasswordDTO {
  /** Absent when the user changes the initial password that they have just signed in with. */
  oldPassword?: string;
  newPassword: string;
}
