/*
 * Puts requests to the server within the test process, without a browser, and checks its answers
 * for sessions, rights, deleted things and scores. Each test that sends requests builds a server
 * with `newServer`, signs people in for their tokens and passes these to `ask`. The first test
 * sends nothing: it compares the operations named in the client's source with the routes of the
 * server. Within a test the order of requests matters, since later ones rely on what earlier ones
 * have changed.
 */
import { expect, test } from '@playwright/test';
import { readFileSync, readdirSync } from 'node:fs';
import * as areas from '../platform/areas';
import { createServer } from '../platform/server';
import type { OperationTable } from '../src/app/api/core/operation';
import { settings } from '../src/app/core/start/settings';

/** The stand-in server alone: what would mislead whoever builds the client against it. */
function newServer() {
  // The same port stands in the host header below. `inject` hands the requests over directly, so
  // no port has to be free.
  const server = createServer(3000);
  // Sends one request as the company's host. A form takes precedence over a payload and is sent
  // URL-encoded; without a token the authorization header is left out.
  const ask = async (
    method: 'GET' | 'POST' | 'PATCH',
    url: string,
    { token, ...sent }: { token?: string; payload?: object; form?: Record<string, string> } = {},
  ) => {
    const answer = await server.inject({
      method,
      url,
      headers: {
        host: 'harbourpine.localhost:3000',
        ...(token && { authorization: `Bearer ${token}` }),
        ...(sent.form && { 'content-type': 'application/x-www-form-urlencoded' }),
      },
      payload: sent.form ? new URLSearchParams(sent.form).toString() : sent.payload,
    });
    // An empty body is returned as undefined, because parsing it as JSON would throw.
    return { status: answer.statusCode, body: answer.body ? answer.json() : undefined };
  };
  // Adds the credentials of the client to whatever the grant needs. The given fields come last, so
  // they win over the defaults.
  const grant = (form: Record<string, string>) => {
    const { clientId, clientSecret } = settings.oauth;
    return ask('POST', '/rest/oauth2/token', {
      form: { client_id: clientId, client_secret: clientSecret, ...form },
    });
  };
  // Returns the body without looking at the status. A refused sign-in therefore doesn't throw here
  // but yields an object without tokens.
  const signIn = async (username: string) =>
    (await grant({ grant_type: 'password', username, password: 'espresso' })).body;
  const refresh = (refresh_token: string) => grant({ grant_type: 'refresh_token', refresh_token });
  // These requests go to the plain localhost and name the company in the path, whereas `ask` names
  // it in the host.
  const control = (action: string, payload: object) =>
    server.inject({
      method: 'POST',
      url: `/control/harbourpine/${action}`,
      headers: { host: 'localhost' },
      payload,
    });
  return { ask, grant, signIn, refresh, control };
}

test('every operation that a screen calls has an answer', async () => {
  // The path is relative, so the tests have to be started from the root of the project.
  const files = readdirSync('src/app', { recursive: true, encoding: 'utf8' }).filter(file =>
    file.endsWith('.ts'),
  );
  const tables = files.filter(file => file.endsWith('.operations.ts'));
  // No screen reaches the gateway's own operations.
  const callers = files.filter(file => !/\.(operations|spec)\.ts$|^compat.services.rest\W/.test(file));
  // Splits the sources into words. An operation counts as called when its name occurs anywhere as
  // a whole word, so a chance mention can demand a route too many.
  const words = new Set(callers.flatMap(file => readFileSync(`src/app/${file}`, 'utf8').split(/\W+/)));
  const modules = await Promise.all(
    tables.map(file => import(`../src/app/${file}`) as Promise<Record<string, OperationTable>>),
  );

  const request = ({ verb, path }: { verb: string; path: string }) =>
    `${verb} ${path.replace(/:\w+|\{\w+\}/g, '*')}`;
  // Goes from modules to their tables and on to the named operations, and drops those whose name
  // no caller mentions.
  const called = modules
    .flatMap(module => Object.values(module).flatMap(table => Object.entries(table)))
    .flatMap(([name, operation]) => (words.has(name) ? request(operation) : []));
  const answered = Object.values(areas).flatMap(area => area.routes.map(request));
  // Guards the next check, which would also pass if the search through the sources had found
  // nothing at all.
  expect(called).toContain('GET /rest/news/messages/*/details');
  // Compares the list and not its length, so a failure names the operations that have no route.
  expect(called.filter(one => !answered.includes(one))).toEqual([]);
});

test('a refresh token is replaced by each use, and the old one works only for a while', async () => {
  const { ask, signIn, refresh } = newServer();
  const first = await signIn('jonas.keller');

  const second = (await refresh(first.refresh_token)).body;
  // Uses the first token once more, as a second tab would that renews at the same time. Both must
  // get the same new tokens, or one tab would sign the other out.
  const otherTab = (await refresh(first.refresh_token)).body;
  expect(second.refresh_token).not.toBe(first.refresh_token);
  expect(otherTab).toEqual(second);
  expect((await ask('GET', '/rest/connect/userinfo', { token: second.access_token })).status).toBe(200);

  const now = Date.now;
  // Moves the clock on by a minute. This reaches the server because it runs in the same process;
  // `now` keeps the original function, so the replacement doesn't call itself.
  Date.now = () => now() + 60_000;
  try {
    expect(await refresh(first.refresh_token)).toMatchObject({
      status: 400,
      body: { error: 'invalid_grant' },
    });
    // The second token hasn't been used yet, so the minute that ended the first one leaves it
    // valid.
    expect((await refresh(second.refresh_token)).status).toBe(200);
  } finally {
    // Restored even if an expectation fails, or later tests in this process would run a minute
    // ahead.
    Date.now = now;
  }
});

test('tokens expire, and signing out ends the session', async () => {
  const { ask, grant, signIn, refresh, control } = newServer();
  const { access_token: token, refresh_token } = await signIn('jonas.keller');

  // Ends only the access token; the refresh token must still be good for a new one.
  await control('expire', { username: 'jonas.keller' });
  expect((await ask('GET', '/rest/news/list', { token })).status).toBe(401);
  const renewed = (await refresh(refresh_token)).body;
  expect((await ask('GET', '/rest/news/list', { token: renewed.access_token })).status).toBe(200);

  const { clientId, clientSecret } = settings.oauth;
  await ask('POST', '/rest/oauth2/logout-session', {
    form: { token: renewed.access_token, client_id: clientId, client_secret: clientSecret },
  });
  expect((await ask('GET', '/rest/news/list', { token: renewed.access_token })).status).toBe(401);
  // Signing out with the access token has to end the refresh token too, otherwise the session
  // could be revived.
  expect((await refresh(renewed.refresh_token)).status).toBe(400);

  // An unknown name gets the same error as a wrong password, so the answer doesn't tell which of
  // the two was wrong. A disabled account has an error of its own.
  for (const [username, password, error] of [
    ['jonas.keller', 'wrong', 'access_denied'],
    ['nobody', 'espresso', 'access_denied'],
    ['clara.hoffmann', 'espresso', 'user_disabled'],
  ] as const) {
    expect((await grant({ grant_type: 'password', username, password })).body).toEqual({ error });
  }
});

test('people may do only what their rights allow', async () => {
  const { ask, signIn } = newServer();
  const tokens: Record<string, string> = {};
  for (const name of ['elena.marti', 'luca.bianchi', 'jonas.keller', 'marc.dubois']) {
    tokens[name] = (await signIn(name)).access_token;
  }
  // Addresses either the given teams or, without any, the whole enterprise; the two fields are
  // never sent together.
  const post = (teamIds?: number[]) => ({
    title: 'Hello',
    ...(teamIds ? { teamIds } : { enterpriseIds: [11] }),
  });
  const vote = { responseItem: { answerIndex: 1 } };
  const [ofShops, ofRoastery, pinned] = [3006, 3002, 3001];

  // The rows run in order against one server, so what a permitted request changes stays in place
  // for the rows after it. A post that the person may not see answers 404 instead of 403 and so
  // doesn't admit that it exists. The same vote gets 400 from one person and 200 from another, so
  // the outcome depends on who votes.
  for (const [who, method, url, payload, status] of [
    ['jonas.keller', 'POST', '/rest/news/messages/create', post([206]), 403],
    ['luca.bianchi', 'POST', '/rest/news/messages/create', post(), 403],
    ['luca.bianchi', 'POST', '/rest/news/messages/create', post([206]), 403],
    ['luca.bianchi', 'POST', '/rest/news/messages/create', post([202]), 200],
    ['luca.bianchi', 'POST', `/rest/news/messages/${pinned}/unpin`, {}, 403],
    ['elena.marti', 'POST', `/rest/news/messages/${pinned}/unpin`, {}, 200],
    ['jonas.keller', 'GET', `/rest/news/messages/${ofShops}/details`, undefined, 404],
    ['marc.dubois', 'GET', `/rest/news/messages/${ofRoastery}/details`, undefined, 200],
    ['marc.dubois', 'POST', `/rest/news/messages/${ofRoastery}/comments/create`, { message: 'Hi' }, 403],
    ['jonas.keller', 'PATCH', '/rest/users/1001/profile/edit/private', { title: 'Boss' }, 403],
    ['jonas.keller', 'GET', '/rest/surveys/manage/search', undefined, 403],
    ['jonas.keller', 'GET', '/rest/chat/channel/602/details', undefined, 403],
    ['jonas.keller', 'POST', '/rest/chat/channel/603/members/remove', { members: [] }, 403],
    ['jonas.keller', 'POST', '/rest/chat/channel/create', { teams: [206] }, 403],
    ['jonas.keller', 'GET', '/rest/chat/channels/managed/list', undefined, 403],
    ['elena.marti', 'GET', '/rest/chat/channels/managed/list', undefined, 200],
    ['jonas.keller', 'GET', '/rest/chat/polls/701', undefined, 403],
    ['elena.marti', 'GET', '/rest/chat/polls/701/option/1', undefined, 200],
    ['luca.bianchi', 'POST', '/rest/apps/embedded/701/respond/603/channel', vote, 400],
    ['jonas.keller', 'POST', '/rest/apps/embedded/701/respond/603/channel', vote, 200],
  ] as const) {
    const answer = await ask(method, url, { token: tokens[who], payload });
    // The message names the person and the request, as the rows would otherwise look alike in a
    // failure.
    expect(answer.status, `${who}: ${method} ${url}`).toBe(status);
  }

  // People may edit their own profile, here with fields mixed in that would raise their rights.
  // The title must be taken over and the rest ignored, which the session's own user data shows
  // afterwards.
  await ask('PATCH', '/rest/users/1004/profile/edit/private', {
    token: tokens['jonas.keller'],
    payload: { title: 'Barista', role: 'ROLE_ADMIN', predicates: ['manage:users'], isAdmin: true },
  });
  const { body } = await ask('GET', '/rest/connect/userinfo', { token: tokens['jonas.keller'] });
  expect(body[settings.loginInfoKey]).toMatchObject({
    user: { title: 'Barista', role: 'ROLE_USER' },
    userPermissions: { isAdmin: false },
  });
});

test('a list that is out of date brings nothing back that a colleague has ended', async () => {
  const { ask, signIn } = newServer();
  const token = (await signIn('elena.marti')).access_token;
  // The order carries the meaning: the user and the alert are deleted or changed only after they
  // are gone, which gives 404. The survey can't be deleted at first, then it is closed, and from
  // then on it refuses changes with 400.
  for (const [url, payload, status] of [
    ['/rest/users/1004/delete', {}, 200],
    ['/rest/users/1004/profile/edit/private', { accountStatus: 'SUSPENDED' }, 404],
    ['/rest/emergency/alerts/701/delete', {}, 200],
    ['/rest/emergency/alerts/701/resolve', {}, 404],
    ['/rest/surveys/manage/801/delete', {}, 400],
    ['/rest/surveys/manage/801/close', {}, 200],
    ['/rest/surveys/manage/801/update', { title: 'Other questions' }, 400],
  ] as const) {
    expect((await ask('POST', url, { token, payload })).status, url).toBe(status);
  }
});

test('what was sent to a team still names it once it is deleted, and nothing new is sent there', async () => {
  const { ask, signIn } = newServer();
  const token = (await signIn('elena.marti')).access_token;
  // Returns the status alone, as the tests below only ask whether the server accepted the request.
  const post = async (url: string, payload: object = {}) =>
    (await ask('POST', `/rest/${url}`, { token, payload })).status;
  const namedBy = async (url: string) =>
    (await ask('GET', `/rest/${url}`, { token })).body.teams.map(({ id }: { id: number }) => id);
  const survey = { title: 'Lunch', questions: [], teamIds: [206], userIds: [] };
  const alert = { message: 'Water!', teams: [{ id: 206, name: 'Bakery' }] };
  // Both have to exist before the team is deleted, since creating them afterwards is refused, as
  // the end of this test shows.
  await post('surveys/manage/create', survey);
  await post('emergency/alerts/create', alert);
  const { body: surveys } = await ask('GET', '/rest/surveys/manage/search', { token });
  const { body: alerts } = await ask('GET', '/rest/emergency/alerts', { token });
  await post('teams/206/delete');

  // The same survey data is accepted as an update here and refused as a new survey below. Only
  // what already named the team may go on naming it.
  expect(await post(`surveys/manage/${surveys[0].id}/update`, survey)).toBe(200);
  expect(await namedBy(`surveys/manage/${surveys[0].id}`)).toEqual([206]);
  expect(await namedBy(`emergency/alerts/${alerts[0].id}`)).toEqual([206]);
  // Each of the three would bind something new to the deleted team, the last one by making it a
  // parent.
  for (const [url, payload] of [
    ['surveys/manage/create', survey],
    ['emergency/alerts/create', alert],
    ['teams/create', { name: 'Ovens', parentTeam: { teamId: 206 } }],
  ] as const) {
    expect(await post(url, payload), url).toBe(404);
  }
});

test('a running survey ends as its changed duration says', async () => {
  const { ask, signIn } = newServer();
  const token = (await signIn('elena.marti')).access_token;
  // Changes the duration and returns the days between creation and closing. One day has 86,400,000
  // milliseconds, so "P14D" must give 14. Without a closing date, `&&` passes the missing value
  // on.
  const daysWith = async (durationLimit: string | null) => {
    await ask('POST', '/rest/surveys/manage/801/update', {
      token,
      payload: { title: 'Winter', durationLimit },
    });
    const { body } = await ask('GET', '/rest/surveys/manage/801', { token });
    return body.closingDate && (Date.parse(body.closingDate) - Date.parse(body.creationDate)) / 86_400_000;
  };
  // The calls run one after the other, so the second takes away a limit that the first has set.
  // The closing date must then be absent, since null wouldn't equal undefined here.
  expect([await daysWith('P14D'), await daysWith(null)]).toEqual([14, undefined]);
});

test('a post that is gone leaves nothing unread behind', async () => {
  const { ask, signIn } = newServer();
  const [author, reader] = [await signIn('elena.marti'), await signIn('jonas.keller')];
  // Reads the first twenty unread notifications of the reader and keeps only their texts.
  const unread = async () => {
    const url = '/rest/notifications?filter=UNREAD&page=0&pageSize=20';
    const { body } = await ask('GET', url, { token: reader.access_token });
    return (body as { body: string }[]).map(notification => notification.body);
  };
  const publish = { token: author.access_token, payload: { title: 'Hello', enterpriseIds: [11] } };
  const { messageId } = (await ask('POST', '/rest/news/messages/create', publish)).body;
  // Shows that the notification did arrive; without this, its absence after the deletion would
  // prove nothing.
  expect(await unread()).toContain('Hello');
  await ask('POST', `/rest/news/messages/${messageId}/delete`, { token: author.access_token });
  expect(await unread()).not.toContain('Hello');
});

test('a play is judged by the server, and only what is open can be played', async () => {
  const { ask, signIn } = newServer();
  const { access_token: token } = await signIn('jonas.keller');
  const play = (appId: number) => ask('GET', `/rest/apps/${appId}/play`, { token });
  const { lot } = (await play(913)).body;
  // Picks the same answer for all items and claims that each was correct and worth 1000 points.
  const claimed = lot.itemList.map(({ itemId }: { itemId: number }) => ({
    ...{ itemId, answerIndex: 1 },
    ...{ wasCorrect: true, collectedTotalPoints: 1000 },
  }));
  const respond = () =>
    ask('POST', `/rest/apps/913/lot/${lot.lotId}/respond`, { token, payload: { responseItemList: claimed } });

  // The server arrives at 15 points by itself, so the claimed points have no influence.
  expect((await respond()).body.playerCurrentAttemptLevel.numberOfReachedPoints).toBe(15);
  // The lot has been answered by the line above, and a second answer to it must not count again.
  expect((await respond()).status, 'the same level again').toBe(409);
  expect((await play(1104)).status, 'locked').toBe(403);
  expect((await play(1108)).status, 'expired').toBe(403);
  expect((await play(1127)).status, 'in an inactive module').toBe(404);
  expect((await ask('POST', '/rest/apps/1103/progress/reset?moduleId=901', { token })).status, 'a test').toBe(
    403,
  );
});
