/** Every page of the client by an address that opens it. `app.routes.spec.ts` holds this against the routes. */

/** Who walks, and the records that are their own. Who has none of a kind tries somebody else's. */
export const ROLES = {
  administrator: { username: 'elena.marti', chat: 603, sent: '2002/2103', received: '2001/2101' },
  manager: { username: 'nina.baumann', chat: 611, sent: '2003/2105', received: '2004/2122' },
  user: { username: 'jonas.keller', chat: 603, sent: '2001/2101', received: '2002/2103' },
  guest: { username: 'marc.dubois', chat: 605, sent: '2001/2101', received: '2002/2103' },
};

export type Role = keyof typeof ROLES;

/** The page before stays, with a notice. */
export const STAYS = 'stays on the page before';
/** The page opens, and says that the server refused what it asked for. */
export const REFUSED = 'is refused by the server';
export const UNAVAILABLE = '/error/unavailable';

export interface PageEntry {
  /** `{chat}`, `{sent}` and `{received}` are the role's own; `{session}` is a roleplay that it has begun. */
  address: string;
  /** Where a role lands for whom the page doesn't simply open: an address, `STAYS` or `REFUSED`. */
  lands?: Partial<Record<Role, string>>;
  /** What it asks for a part that is out of sight, and tells of a failure once it is opened. */
  asksAhead?: RegExp;
  /** What it asks for behind what it shows already. */
  refreshes?: RegExp;
}

export const fillIn = (address: string, own: Record<string, unknown>): string =>
  address.replace(/\{(\w+)\}/g, (_, record: string) => String(own[record]));

type Landings = PageEntry['lands'];

const all = (landing: string): Landings => ({ administrator: landing, ...belowAdministrator(landing) });
const belowAdministrator = (landing: string): Landings => ({ manager: landing, ...belowManager(landing) });
const belowManager = (landing: string): Landings => ({ user: landing, guest: landing });

/** The pages below `start` that the same people may open. */
const pages = (start: string, rests: string[], lands?: Landings): PageEntry[] =>
  rests.map(rest => ({ address: start + rest, lands }));
const page = (address: string, lands?: Landings): PageEntry => ({ address, lands });

const behindContent =
  (refreshes: RegExp) =>
  (entry: PageEntry): PageEntry => ({ ...entry, refreshes });

const withPickers = (entry: PageEntry): PageEntry => ({ ...entry, asksAhead: /\/search\b/ });

/** On a phone, the list of requests lies below the page. */
const aboveList = (entry: PageEntry): PageEntry => ({ ...entry, asksAhead: /\/reviews(\/ratings)?\?/ });

const NEWS = [
  ...pages('/home', ['', '/3001', '/survey/801', '/completed-survey']),
  ...pages('/home', ['/create', '/edit/3001'], belowManager(UNAVAILABLE)),
  // This company has no survey add-on.
  page('/home/ravlex-survey/851', all(UNAVAILABLE)),
  page('/search?searchString=winter'),
  ...pages('/notification', ['/all', '/unread']),
];

const CHAT = [
  page('/messages'),
  page('/messages/{chat}'),
  ...pages('/messages/{chat}/(side:info/', ['details)', 'medias/files)', 'medias/polls)']).map(
    behindContent(/details_with_history/),
  ),
  page('/messages/poll/701', belowAdministrator(STAYS)),
  page('/messages/poll/701/vote/1', belowAdministrator(REFUSED)),
  page('/account/my-profile/language(header-side:contacts)'),
];

const STREAMS = [
  ...pages('/streams', ['/manage', '/942/posts/create']),
  ...pages('/streams', ['/activity', '/scheduled'], { guest: REFUSED }),
  ...pages('/streams/discover/category', ['/parent', '/parent/all', '/801/805'], { guest: REFUSED }),
  ...pages('/streams/subscribed/category', ['/parent', '/parent/all', '/802/803'], { guest: REFUSED }),
  ...pages(
    '/streams',
    [
      '/activity/details/942',
      '/discover/category/parent/details/941',
      '/subscribed/category/parent/details/942',
    ],
    { guest: STAYS },
  ),
  ...pages('/streams', ['/subscribed/category/parent/details/940/posts/9501', '/940/posts/9501/edit'], {
    guest: UNAVAILABLE,
  }),
];

const DRAWERS = ['notebook', 'search', 'bookmark'].map(drawer => `/(side:drawer/${drawer})`);

const LEARNING = [
  ...pages('/learn', ['/modules', '/courses/921', '/events/upcoming', '/events/past', '/events/931']),
  ...pages('/learn/modules/901', ['/overview', '/content', '/about']),
  ...pages('/learn/901/content', ['/1101', '/912', '/912/play', '/912/review-answers', '/913/versus/1015']),
  ...pages('/learn/901/content/1102/play', ['', ...DRAWERS]).map(behindContent(/annotations/)),
  ...pages('/learn/904/content/1109', ['', '/review-session/{session}', '/intro', '/roleplay']),
  ...pages('/game/category', ['/all', '/all/-1']),
  ...pages('/game/module/901', ['/912/play', '/913/play/versus/1015']),
  ...pages('/game/module/901/1102/play', DRAWERS).map(behindContent(/annotations/)),
];

const COACHING = [
  ...pages('/coaching', ['/reviews', '/received-requests']),
  aboveList(page('/coaching/reviews/create')),
  ...pages('/coaching', ['/reviews/{sent}', '/received-requests/{received}'], { guest: UNAVAILABLE }).map(
    aboveList,
  ),
];

const PEOPLE = [
  ...pages('/profile/1003', ['', '/teams']),
  ...pages('/teamProfile/201', ['', '/subteams', '/hierarchy']),
  page('/account/manage'),
  ...pages('/account/my-profile', ['', '/edit', '/change-password', '/notifications', '/language']),
  ...pages('/account/my-profile', ['/teams', '/away', '/tracker', '/feedback']),
  ...pages('/account/company-profile', ['', '/contacts', '/feedback', '/external', '/external/add']),
  page('/account/company-profile/external/edit/803'),
];

const LEARNERS = '/management/learners';
const LIBRARY = `${LEARNERS}/content-library`;

/** These routes ask for no right: an empty form opens for everybody, and the server refuses the rest. */
const MANAGEMENT = [
  page('/management', { administrator: '/management/users', manager: '/management/teams/list' }),
  ...pages('/management', [
    '/enterprise',
    '/users/create',
    '/alerts/create',
    '/alerts/duplicate/701',
    '/surveys/create',
  ]),
  ...pages('/management/teams', ['/list', '/hierarchy', '/chats/create']),
  ...pages('/management/teams/list', ['/create', '/edit/206']).map(withPickers),
  ...pages('/management/rating-criteria', ['', '/create']),
  ...pages('/management', ['/teams/chats', '/scheduled-news', '/streams'], belowManager(REFUSED)),
  ...pages(
    '/management',
    ['/teams/chats/edit/608', '/streams/create', '/streams/edit/940', '/streams-categories/create'],
    belowManager(STAYS),
  ),
  ...pages(
    '/management',
    [
      '/users',
      '/users/reset-password/1003',
      '/video-conferencing',
      '/audit-logs',
      '/news-post-archive',
      '/alerts',
      '/surveys',
      '/streams-categories',
    ],
    belowAdministrator(REFUSED),
  ),
  ...pages(
    '/management',
    [
      ...['/users/edit/1003', '/users/edit/permissions/1003', '/users/edit/username/1003'],
      ...['/audit-logs/60', '/scheduled-news/edit/3011', '/news-post-archive/preview/3038'],
      ...[
        '/surveys/edit/802',
        '/surveys/preview/801',
        '/stream-categories/edit/803',
        '/rating-criteria/edit/2',
      ],
    ],
    belowAdministrator(STAYS),
  ),
  // Whom the message still waits for is a line that may be missing.
  { ...page('/management/welcome-message', belowAdministrator(STAYS)), asksAhead: /welcome\/pending/ },
  page('/ravlex', belowAdministrator(STAYS)),
];

const LEARNING_MANAGEMENT = [
  ...pages(LEARNERS, ['/courses/create', '/events/create']),
  ...pages(LEARNERS, ['/courses', '/modules', '/events', '/content-library'], belowAdministrator(REFUSED)),
  ...pages(
    LEARNERS,
    ['/courses/edit/921', '/modules/editor/901', '/events/edit/931', '/events/duplicate/931'],
    belowAdministrator(STAYS),
  ),
  withPickers(page(`${LEARNERS}/modules/create`)),
  withPickers(page(`${LEARNERS}/modules/edit/901`, belowAdministrator(STAYS))),
  ...pages(LIBRARY, [
    '/create?mode=create&type=TRELVA',
    '/create-new?type=ROLEPLAY_CHATBOT',
    '/lti-configuration/1111',
  ]),
  page(`${LIBRARY}/edit?mode=edit&type=TRELVA&appId=1126`, belowAdministrator(REFUSED)),
  ...pages(
    LIBRARY,
    ['/edit-new/1101?type=MANUAL_TASK', '/duplicate/1112?type=TASKBASE'],
    belowAdministrator(STAYS),
  ),
];

const REPORTS = pages(
  '/reports/',
  [
    ...['engagement', 'learning-time-tracker', 'streams', 'content-performance', 'content-performance/912'],
    ...['learning-progress', 'learning-progress/module/901', 'learning-progress/course/921'],
    ...['recent-user-activity', 'detailed-user-activity', 'news-visibility', 'news-popularity'],
    ...['ratings', 'reviews', 'wordcloud', 'knowledge-analysis'],
    ...['quiz-activity', 'quiz-duration', 'quiz-popularity', 'quiz-usage', 'quiz-performance'],
  ],
  belowManager('/home'),
);

/** It asks the server for nothing, so every visit of another page starts from it. */
export const PLAIN_PAGE = '/admin';

export const PAGES: PageEntry[] = [
  ...[NEWS, CHAT, STREAMS, LEARNING, COACHING, PEOPLE, MANAGEMENT, LEARNING_MANAGEMENT, REPORTS].flat(),
  page(UNAVAILABLE),
];

export interface SignInPageEntry {
  address: string;
  lands?: string;
  /** The kind of `{token}` that the link carries. */
  token?: 'first-login' | 'jwt' | 'lisoma' | 'magic' | 'reset';
  /** Who comes here by signing in. */
  owedBy?: string;
}

/** What stands before the client. */
export const SIGN_IN_PAGES: SignInPageEntry[] = [
  { address: '/login' },
  { address: '/login/change-password', owedBy: 'priya.nair' },
  { address: '/login/terms-of-use', owedBy: 'tomas.rojas' },
  { address: '/auth/reset-password?companyId={company}&username={username}&token={token}', token: 'reset' },
  { address: '/auth/redirect', lands: '/login' },
  { address: '/auth/refresh', lands: '/login' },
  { address: '/auth/hi?companyId={company}&token={token}', token: 'magic', lands: '/home' },
  { address: '/auth/first-login?jwt={token}', token: 'first-login', lands: '/home' },
  { address: '/jwt-login?jwt={token}', token: 'jwt', lands: '/home' },
  { address: '/lisoma-login?jwtToken={token}', token: 'lisoma', lands: '/home' },
];
