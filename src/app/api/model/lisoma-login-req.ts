export interface LisomaLoginReq {
  /** The partner platform's signed token. */
  jwt: string;
}
