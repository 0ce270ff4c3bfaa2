/*
 * Exercises the services for users, passwords, teams, rights and enterprises against a fake
 * server, whose answers are registered by path before the calls. Each test starts from a fresh
 * client whose user is an administrator in enterprise 5. The assertions look at the requests sent,
 * at the value or error that the caller gets, and at the session that `Rest` and
 * `AuthenticationService` show afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { EnterpriseService } from './enterprise.service';
import { PasswordService } from './password.service';
import { Rest } from './rest.service';
import { AuthenticationService } from './session/authentication.service';
import { UsersService } from './users.service';

describe('The administration of the older layer', () => {
  let server: FakeServer;
  let users: UsersService;

  beforeEach(() => {
    ({ server } = setUpClient({
      user: { permissions: { isAdmin: true } },
      enterprise: { enterpriseId: 5, name: 'Acme', chatEnabled: true },
      texts: { fair: 'Fair' },
    }));
    users = TestBed.inject(UsersService);
  });

  // The status decides which input is blamed: 403 the old password, 400 the new one. For 503
  // neither is, so message and field carry the same general code.
  it.each([
    [403, 'wrong_password', 'old_password'],
    [400, 'bad_new_password', 'new_password'],
    [503, 'server_error', 'server_error'],
  ])('explains a password change that is refused with %i', async (status, errorMessage, errorField) => {
    server.fail('/users/changePassword', status);
    await expect(users.changePassword('a', 'b')).rejects.toEqual({ errorMessage, errorField });
  });

  // Only 'fair' has a text in the setup, so the message for SHORT falls back to its key, 'short'.
  it.each([
    ['FAIR', { status: 'fair', isValid: true, message: 'Fair' }],
    ['SHORT', { status: 'short', isValid: false, message: 'short' }],
  ])('reads the verdict %s on a password', async (verdict, policy) => {
    server.on('/password/check', () => verdict);
    expect(await TestBed.inject(PasswordService).checkPasswordPolicy('x')).toEqual(policy);
  });

  it('adds a user behind a team’s members, and names a team that is gone', async () => {
    server
      .on('/teams/2/profile/view/private', () => ({ members: [{ id: 1, name: 'Ann' }] }))
      .on('/teams/2/update', () => ({}))
      .fail('/teams/3', 404, '{"exception":"net.dravinor.trelva.util.exceptions.TeamNotFoundException"}');
    await users.addToTeam(2, 8);
    // The update carries the whole member list, so the members read before must go along with the
    // new id.
    expect(server.sent('/update')).toEqual([{ teamId: 2, members: [{ id: 1, name: 'Ann' }, { id: 8 }] }]);
    await expect(users.addToTeam(3, 8)).rejects.toMatchObject({
      error: { message: 'teamId 3 does not exist' },
    });
  });

  it('grants a right for the current enterprise', async () => {
    // The colon of the predicate is escaped in the path, yet stays plain in the body.
    server.on('POST /permissions/predicates/manage%3Ausers', () => '');
    await users.givePermission('manage:users', 8);
    expect(server.sent('/permissions')).toEqual([
      { subjectType: 'user', subjectId: 8, predicate: 'manage:users', targetType: 'enterprise', targetId: 5 },
    ]);
  });

  it('takes only the user’s own profile into the session', async () => {
    server
      .on('/users/1/profile/edit', () => ({ userId: 1, screenName: 'Annie' }))
      .on('/users/8/profile/edit', () => ({ userId: 8, screenName: 'Benny' }));
    await users.updateCurrentUserProfile({ screenName: 'Annie' });
    // If this second save also went into the session, both checks below would see the wrong name.
    await users.postUserPrivateProfile(8, { screenName: 'Benny' });
    // `companyId` isn't in the server's answer, so the answer has to be merged into the user and
    // not replace it.
    expect(TestBed.inject(Rest).getUser()).toMatchObject({ screenName: 'Annie', companyId: 'acme' });
    expect(TestBed.inject(AuthenticationService).user.screenName).toBe('Annie');
  });

  it('keeps nothing of the former enterprise after a switch, and works for the new one', async () => {
    const enterprises = TestBed.inject(EnterpriseService);
    const rest = TestBed.inject(Rest);
    const enterprise = { enterpriseId: 6, name: 'Birch' };
    server
      .on('POST /enterprises/switch?id=6', () => ({ enterprise, user: { userId: 1 }, userPermissions: {} }))
      .on('/media/upload', () => ({ mediaUUID: 'm' }))
      .on('POST /enterprises/6/weblinks/3', () => '');
    await enterprises.selectEnterprise(6);
    // The administrator's right from the setup is gone, while `companyId` survives although the
    // answer doesn't contain it.
    expect([rest.getEnterprise(), rest.getUser()]).toEqual([
      enterprise,
      { userId: 1, companyId: 'acme', permissions: {} },
    ]);

    const logo = new File([], 'logo.png');
    await enterprises.updateCompanyExternalLink({
      id: 3,
      url: 'https://a.example',
      logo,
      hasUpdateLogo: true,
    });
    await enterprises.deleteCompanyExternalLink(3);
    // Both requests go to enterprise 6. The first holds the id of the uploaded logo instead of the
    // file; the second is the deletion, which has no body.
    expect(server.sent('/enterprises/6/weblinks/3')).toMatchObject([{ logo: { mediaUUID: 'm' } }, null]);
  });
});
