/** The tokens that a login by link hands out. */
export interface LoginTokens {
  accessToken: string;
  refreshToken: string;
}
