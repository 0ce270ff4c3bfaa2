/**
 * Carries the magic login token, the only field of this login request.
 */
export interface MagicTokenLoginRequest {
  magicLoginToken: string;
}
