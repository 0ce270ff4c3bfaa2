export interface ResetPasswordDTO {
  username: string;
  /** The code from the message, or the token of the reset link. */
  token: string;
  newPassword: string;
}
