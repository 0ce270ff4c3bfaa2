/** The tokens that a login or a refresh hands out. */
export interface OAuthTokens {
  access_token: string;
  refresh_token: string;
}
