/*
 * Checks Rest as a whole: the request that each operation sends, how an upload reports progress
 * and ends when cancelled, and what is left of the session after signing out. The table of
 * requests needs no answers, so it holds them all and looks only at what went out. The other tests
 * register or fake an answer, because they look at the result.
 */
import { HttpEventType, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Endpoint } from '@app/core/endpoint/endpoint';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { of } from 'rxjs';
import { Rest } from './rest.service';

describe('The gateway', () => {
  let server: FakeServer;
  let rest: Rest;

  beforeEach(() => {
    const user = { permissions: { isAdmin: true } };
    ({ server } = setUpClient({ user, enterprise: { enterpriseId: 5, name: 'Acme' } }));
    rest = TestBed.inject(Rest);
  });

  // For a comment, parentId is the post and messageId the comment itself, hence
  // messages/3/comments/8. Only the text goes into the body.
  const comment = { parentId: 3, messageId: 8, message: 'Fine' };

  // The cases pin down the order of arguments, which often differs from that in the address:
  // deleteLot(8, 3) means lot 8 of app 3. An empty filter is still sent, while an undefined
  // argument disappears.
  it.each<[request: string, call: () => unknown, body?: unknown]>([
    ['GET /man/apps/3/lot/8/details', () => rest.detailsLot(3, 8, true)],
    ['POST /man/apps/3/lot/8/delete', () => rest.deleteLot(8, 3)],
    [
      'GET /reports/quizzes/3/answersduration?teamId=2',
      () => rest.quizAnswersDuration(3, ['team', { teamId: 2 }]),
    ],
    ['GET /chat/channels2?channelType=TEAM&page=0', () => rest.listChannels(0, 'TEAM')],
    ['POST /chat/channel/3/members/remove', () => rest.removeMemberFromChat(3, 8), { members: [8] }],
    ['POST /news/messages/3/comments/8/edit', () => rest.editNewsComment(comment), { message: 'Fine' }],
    ['GET /news/managed/list?newsStatus=SCHEDULED&page=1', () => rest.listScheduledNews(1)],
    [
      'GET /users/search/simple?accountStatus=ACTIVE&filter=&sortField=name&order=ASC&page=0&pageSize=20&managed=false',
      () => rest.listUsers(0, '', false, 'name', 'ASC', 20, 'ACTIVE'),
    ],
    [
      'POST /users/create?welcomeNotificationMethod=SMS&promptPasswordChange=true',
      () => rest.createUser({ username: 'ben' }, 'SMS', true),
      { username: 'ben' },
    ],
    ['GET /permissions/list?page=0&user=8', () => rest.listUserPermissions(8)],
    [
      'GET /teams/search/simple?page=1&filter=bak&onlyMyTeams=false',
      () => rest.listTeams(1, 'bak', undefined, undefined, false),
    ],
    [
      'POST /enterprises/5/schedule/welcome?sendTimestamp=2030-01-02T03%3A04%3A05.000%2B0000',
      () => rest.scheduleWelcomeEmail(5, new Date('2030-01-02T03:04:05Z')),
    ],
    [
      'GET /enterprises/5/weblinks?page=0&pageSize=20&filterString=a&sortField=LINK_TEXT&sortOrder=ASC',
      () => rest.getCompanyExternalLinks(5, 0, 20, 'a', 'ASC', 'LINK_TEXT'),
    ],
    ['POST /enterprises/create/', () => rest.createEnterprise({ name: 'Birch' }), { name: 'Birch' }],
    ['GET /locations/?filter=Bern&page=1&pageSize=20', () => rest.getLocations(1, 20, 'Bern')],
  ])('sends %s', (request, call, body = null) => {
    // With every request held, the promises of the calls stay pending, so they aren't awaited.
    server.hold('/');
    call();
    // The common prefix is cut off to keep the table short.
    const sent = server.requests.map(one => [
      `${one.method} ${one.urlWithParams.replace('/rest', '')}`,
      one.body,
    ]);
    // Comparing the whole list also fails a call that sends a second request.
    expect(sent).toEqual([[request, body]]);
  });

  it('reads a level as a learner unless it is managed', async () => {
    // Without the third argument the address lacks /man. The lot is taken out of its envelope, and
    // a missing itemList becomes an empty list.
    server.on('GET /rest/apps/3/lot/8/details', () => ({ lot: { lotId: 8, title: 'Basics' } }));
    expect(await rest.detailsLot(3, 8)).toMatchObject({ lotId: 8, title: 'Basics', itemList: [] });
  });

  it('uploads a file under the name that it was given, and tells how far it is', async () => {
    // The fake server's handler is replaced so that one request yields a progress event before its
    // response. One of four bytes gives the 25 percent expected below.
    const handle = vi
      .spyOn(server, 'handle')
      .mockReturnValue(
        of(
          { type: HttpEventType.UploadProgress as const, loaded: 1, total: 4 },
          new HttpResponse({ body: { mediaUUID: 'm' } }),
        ),
      );
    const progress = {};
    // The file calls itself 'blob', but its added filename has to win in the form data.
    const file = Object.assign(new File(['x'], 'blob'), { filename: 'logo.png' });
    expect(await rest.uploadMedia(file, undefined, progress)).toEqual({ mediaUUID: 'm' });
    expect((handle.mock.lastCall![0].body as FormData).get('file')).toHaveProperty('name', 'logo.png');
    expect(progress).toEqual({ uploadProgress: 25 });
  });

  it('fails an upload that is cancelled', async () => {
    // The upload is held so that it can't finish before the cancelling promise, already resolved,
    // takes effect. A cancelled upload rejects with status 0.
    server.hold('/media/upload');
    await expect(rest.uploadMedia(new File([], 'a'), Promise.resolve())).rejects.toMatchObject({ status: 0 });
  });

  it('shows the session until it is signed out', async () => {
    const endpoint = TestBed.inject(Endpoint);
    // The server tells the time in seconds, while Date.now() counts milliseconds.
    server.on('/rest/time', () => Date.now() / 1000);
    await endpoint.resolveEndpoint('acme', true);
    // A function, so that the same three values can be read again after signing out.
    const session = () => [rest.getUser()?.username, rest.getUserPermissions(), rest.getEnterprise()];
    expect(session()).toEqual(['ann', { isAdmin: true }, { enterpriseId: 5, name: 'Acme' }]);

    rest.logout();
    // Signing out leaves an empty permissions object and a blank enterprise in the store. The
    // getters still give null, because without a userId nobody counts as signed in.
    expect(session()).toEqual([undefined, null, null]);
    expect(endpoint.activeEndpoint).toBeUndefined();
  });
});
