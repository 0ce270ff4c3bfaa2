/**
 * Carries the token of a JWT login; LisomaLoginReq has the same shape.
 */
export interface JwtLoginReq {
  jwt: string;
}
