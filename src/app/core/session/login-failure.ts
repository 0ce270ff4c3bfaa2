/** Why a sign-in failed: the HTTP status, and as message the key of the text to show. */
export class LoginFailure extends Error {
  constructor(
    readonly status: number | undefined,
    override readonly message:
      | 'login_error_user'
      | 'login_error_disabled'
      | 'login_error_server'
      | 'unauthorized_message'
      | 'company_out_of_reach',
    /** The company that the text names. */
    readonly company?: string,
  ) {
    super(message);
  }
}
