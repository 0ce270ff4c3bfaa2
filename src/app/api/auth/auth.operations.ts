/*
 * Describes the requests for signing in and out, for checking a password and for reading and
 * changing permissions. Each entry joins a verb and answer type with a path and with functions
 * that put the caller's arguments into path, query, body or form. The small functions at the top
 * are shared by entries that take the same arguments.
 */
import { GET, POST, paging } from '../core/operation';
import { JwtLoginReq } from '../model/jwt-login-req';
import { LisomaLoginReq } from '../model/lisoma-login-req';
import { LoginTokens } from '../model/login-tokens';
import { MagicTokenLoginRequest } from '../model/magic-token-login-request';
import { PermissionDTO } from '../model/permission-dto';
import { SetPasswordDTO } from '../model/set-password-dto';

/**
 * Shared by giving and revoking, so both take the same record and differ in the path alone.
 */
const permission = (permissionDTO: PermissionDTO) => ({ body: { permissionDTO } });
const jwtLogin = (jwtLoginReq: JwtLoginReq) => ({ body: { jwtLoginReq } });
/**
 * The user may be left out; the query then holds undefined for it.
 */
const ofUser = (user?: number) => ({ query: { user } });

/**
 * Answers differ in shape: the magic token login wraps its tokens in `tokens`, while the JWT
 * logins give LoginTokens directly. Logging out declares a form body in place of JSON.
 */
export const authOperations = {
  /** Answers "WEAK", "FAIR", "STRONG" or what is wrong with the password. */
  calculateStrengthUsingPOST: POST<string>()('/rest/password/check', (setPasswordDTO: SetPasswordDTO) => ({
    body: { setPasswordDTO },
  })),
  givePermissionsUsingPOST: POST()('/rest/permissions/give', permission),
  jwtMagicLinkOAuth2LoginUsingPOST: POST<LoginTokens>()('/rest/oauth2/login/jwt-magic-link-login', jwtLogin),
  jwtOAuth2LoginUsingPOST: POST<LoginTokens>()('/rest/oauth2/login/jwt-login', jwtLogin),
  listPermissionsUsingGET: GET<PermissionDTO[]>()('/rest/permissions/list', paging, ofUser),
  /** Without a user: the predicates that can be given at all. */
  listPredicatesUsingGET: GET<string[]>()('/rest/permissions/predicates', ofUser),
  magicTokenOAuth2LoginUsingPOST: POST<{ tokens: LoginTokens }>()(
    '/rest/oauth2/login/magic-token-login',
    (magicTokenLoginRequest: MagicTokenLoginRequest) => ({ body: { magicTokenLoginRequest } }),
  ),
  oauth2LogoutSessionUsingPOST: POST({ consumes: ['application/x-www-form-urlencoded'] })(
    '/rest/oauth2/logout-session',
    (empty?: string) => ({ form: { empty } }),
  ),
  oidcLoginUsingGET: GET<unknown>()('/rest/oidc/request'),
  lisomaJwtOAuth2LoginUsingPOST: POST<LoginTokens>()(
    '/rest/oauth2/login/lisoma-jwt-login',
    (lisomaLoginReq: LisomaLoginReq) => ({ body: { lisomaLoginReq } }),
  ),
  revokePermissionsUsingPOST: POST()('/rest/permissions/revoke', permission),
  samlLoginUsingGET: GET<unknown>()('/rest/saml/request'),
  setPredicatesUsingPOST: POST()(
    '/rest/permissions/predicates/{user}',
    (user: number, requestBody: string[]) => ({ path: { user }, body: { requestBody } }),
  ),
};
