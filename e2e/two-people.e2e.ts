/*
 * Runs two journeys over tables of records, with one test for each row. In the first, two browsers
 * open the same record, change different things and save in turn; a fresh load must then show both
 * changes. In the second, the answer to a creation gets lost and the button is pressed again; the
 * list must then show the new thing once. A `Change` pairs an edit with the check for it, and the
 * creations borrow its `make` to fill their forms.
 */
import type { Page } from '@playwright/test';
import { SERVER_ERROR, button, confirm, expect, notice, pick, press, test } from './support';

const WRITES = ['POST', 'PUT', 'PATCH'];
/**
 * The final count looks for exactly this text, so it must not occur in a fresh company, and a form
 * should carry it in one field only.
 */
const NEW = 'Brewing for two';

/** Somebody's change to an open record: it is made, and later looked for. */
interface Change {
  /**
   * Changes the open form only; saving is left to the test.
   */
  make: (page: Page) => Promise<void>;
  expect: (page: Page) => Promise<void>;
}

/**
 * The field is looked up anew on each call, so one `Change` serves both browsers and the page
 * after its reload. `part` picks a region where a label occurs more than once, as with the title
 * of a rating criterion in English and in German. The check polls, because the form may still be
 * loading.
 */
const types = (label: string, text: string, part?: string): Change => {
  const field = (page: Page) =>
    (part ? page.getByRole('region', { name: part }) : page).getByRole('textbox', { name: label });
  return {
    make: page => field(page).fill(text),
    // An editor of formatted text has no value.
    expect: page =>
      expect
        .poll(async () =>
          (
            await field(page)
              .inputValue()
              .catch(() => field(page).innerText())
          ).trim(),
        )
        .toBe(text),
  };
};

const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
/**
 * `setChecked` leaves a box alone that already stands as wanted. A row must therefore name a state
 * that differs from the stored one, or there is no change to keep.
 */
const ticks = (name: string, isTicked = true): Change => ({
  make: page => box(page, name).setChecked(isTicked),
  expect: page => expect(box(page, name)).toBeChecked({ checked: isTicked }),
});

/** Takes out a chip. */
const removes = (name: string): Change => ({
  make: page => press(page, `Remove: ${name}`),
  // A page that hasn't loaded yet passes this too. The rows therefore use it as the second change,
  // after the check of the first has found its value in the loaded form.
  expect: page => expect(button(page, `Remove: ${name}`)).toBeHidden(),
});

/**
 * `confirm` returns once the dialog has closed, so it no longer covers the button that saves.
 */
const addsTeam = (name: string): Change => ({
  make: async page => {
    await page.getByRole('group', { name: 'Team(s)' }).getByRole('button').click();
    await pick(page, name);
    await confirm(page, 'Apply');
  },
  expect: page => expect(page.getByRole('group', { name: 'Team(s)' })).toContainText(name),
});

/** In the dialog of a chat that had none. */
const choosesLogo: Change = {
  make: async page => {
    const dialogs = page.getByRole('dialog');
    await dialogs.locator('[type=file]').setInputFiles('platform/seed/pictures/lake.small.jpg');
    await press(dialogs, 'OK');
    // The picture is chosen in a second dialog on top of the chat's details. One dialog left means
    // that the upper one has closed and the details can be saved.
    await expect(dialogs).toHaveCount(1);
  },
  expect: page => expect(page.getByRole('dialog').locator('img')).toBeVisible(),
};

/**
 * The address leads only to the chat, so this runs after each load, the one before the final check
 * included.
 */
async function openChatDetails(page: Page): Promise<void> {
  await press(page, 'Chat details');
  await press(page, 'Edit chat details');
}

const shareWithAll = async (page: Page) => {
  await page.getByRole('combobox', { name: 'Share with' }).click();
  await page.getByRole('radio', { name: 'Whole enterprise' }).click();
};

const TEAMS = '/management/teams';
const LINKS = '/account/company-profile/external';
const LEARNERS = '/management/learners';

/** What stands at an address, and what each of two people who have it open changes there. */
const RECORDS: [
  name: string,
  address: string,
  one: Change,
  other: Change,
  save?: string,
  open?: (page: Page) => Promise<void>,
][] = [
  ['a course', `${LEARNERS}/courses/edit/921`, types('Course title', 'Tea'), types('Provider', 'Academy')],
  [
    'a module',
    `${LEARNERS}/modules/edit/901`,
    types('Module title', 'Tea'),
    types('About module', 'Leaves.'),
  ],
  ['an event', `${LEARNERS}/events/edit/931`, types('Event title', 'Tea'), types('Venue name', 'Kitchen')],
  ['a post', '/home/edit/3001', types('Title', 'Winter hours'), types('Message', 'From Monday on.')],
  ['a team', `${TEAMS}/list/edit/206`, ticks('Grant reporting access to team admin'), removes('Shops')],
  ['a team chat', `${TEAMS}/chats/edit/608`, types('Chat title', 'Tea'), addsTeam('Roastery team')],
  ['a chat', '/messages/606', types('Chat title', 'Tea'), choosesLogo, 'Save', openChatDetails],
  [
    'a rating criterion',
    '/management/rating-criteria/edit/2',
    types('Title', 'Pace', 'English'),
    types('Description', 'Wie schnell?', 'Deutsch'),
  ],
  [
    'a link',
    `${LINKS}/edit/803`,
    types('Title', 'Tea'),
    types('Description', 'Green and black.'),
    'Post link',
  ],
  ['a stream', '/management/streams/edit/940', types('Title', 'Tea notes'), removes('Filter'), 'Update'],
  [
    'a post in a stream',
    '/streams/940/posts/9502/edit',
    types('Title', 'House recipe'),
    types('Message', '60 g to the litre.'),
    'Update',
  ],
  [
    'a category of streams',
    '/management/stream-categories/edit/803',
    types('Title', 'Milk'),
    removes('At the bar'),
    'Update',
  ],
  [
    'a user',
    '/management/users/edit/1004',
    types('Title', 'Barista'),
    types('Phone number', '+41'),
    'Update profile',
  ],
  ['a user’s rights', '/management/users/edit/permissions/1002', ticks('Teams', false), ticks('Users')],
  [
    'one’s own profile',
    '/account/my-profile/edit',
    types('Job title', 'Chair'),
    types('About', 'I like tea.'),
    'Update profile',
  ],
  [
    'the company',
    '/management/enterprise',
    types('Website', 'https://tea.example'),
    types('Phone number', '+41'),
    'Update',
  ],
  [
    'the welcome message',
    '/management/welcome-message',
    types('Subject', 'Come in'),
    types('Content', 'Sit down.'),
    'Update',
  ],
  [
    'a survey',
    '/management/surveys/edit/802',
    types('Title', 'A party?'),
    types('Description', 'In June.'),
    'Save survey',
  ],
];

for (const [name, address, one, other, save = 'Save', open] of RECORDS) {
  test(`two people who have ${name} open keep what each of them changes`, async ({ enter }) => {
    // Both sign in with the same username, but in separate browser contexts, so neither page
    // learns of the other's edits through shared storage.
    const [page, colleague] = [await enter('elena.marti', address), await enter('elena.marti', address)];
    for (const editor of [page, colleague]) {
      await open?.(editor);
      // Both forms have to be there before anybody saves. A colleague's page that loaded after the
      // first save would already hold that change, and the test would prove nothing.
      await button(editor, save).first().waitFor();
    }
    // The second save comes from a form that still shows the old value of the first field. For the
    // course, one saves the title "Tea", then the other the provider "Academy"; if that save wrote
    // the old title back, the check of the first change would fail.
    for (const [editor, change] of [
      [page, one],
      [colleague, other],
    ] as const) {
      await change.make(editor);
      // Set up before the press, since a quick answer could otherwise be missed. Uploads to
      // `/rest/media` are writes as well, but don't mean that the record is saved.
      const saved = editor.waitForResponse(
        answer =>
          WRITES.includes(answer.request().method()) && answer.ok() && !answer.url().includes('/rest/media'),
      );
      await press(editor, save);
      await saved;
    }
    // A full load fills the form from the server and not from what the app remembers. The address
    // is resolved against the current page to stay on its origin.
    await page.goto(new URL(address, page.url()).href);
    await open?.(page);
    await one.expect(page);
    await other.expect(page);
  });
}

/** What is created at an address, by which request, and the list that then shows it once. */
const CREATIONS: [
  name: string,
  address: string,
  request: string,
  make: Change['make'],
  create: string,
  list: string,
][] = [
  [
    'a course',
    `${LEARNERS}/courses/create`,
    '/rest/learning/management/course',
    async page => {
      await types('Course title', NEW).make(page);
      await types('Provider', 'Academy').make(page);
    },
    'Create',
    `${LEARNERS}/courses`,
  ],
  [
    'a module',
    `${LEARNERS}/modules/create`,
    '/rest/learning/management/modules',
    async page => {
      await types('Module title', NEW).make(page);
      // It takes over whom the course is for, among them a team that it was given, too.
      await page.getByPlaceholder('Search and select a course').fill('Barista');
      await page.getByRole('option', { name: 'Barista level 1' }).click();
      // Comes after the choice of the course, which sets the audience itself and could replace a
      // team picked earlier.
      await page.getByRole('group', { name: 'Share with' }).getByRole('button').click();
      await page.getByRole('radio', { name: 'One or multiple teams' }).click();
      await pick(page, 'Roastery team');
      await confirm(page, 'Apply');
    },
    'Create',
    `${LEARNERS}/modules`,
  ],
  [
    'a post',
    '/home/create',
    '/rest/news/messages/create',
    async page => {
      await types('Title', NEW).make(page);
      await shareWithAll(page);
    },
    'Post',
    '/home',
  ],
  [
    'a comment',
    '/home/3001',
    '/rest/news/messages/3001/comments/create',
    types('Write a comment', NEW).make,
    'Post',
    '/home/3001',
  ],
  [
    'a comment in a stream',
    '/streams/subscribed/category/parent/details/940/posts/9501',
    '/rest/streams/940/posts/9501/comments',
    types('Write a comment', NEW).make,
    'Post',
    '/streams/subscribed/category/parent/details/940/posts/9501',
  ],
  [
    'a post in a stream',
    '/streams/940/posts/create',
    '/rest/streams/940/posts',
    async page => {
      await types('Title', NEW).make(page);
      await types('Message', 'Leaves and water.').make(page);
    },
    'Post',
    '/streams/activity/details/940',
  ],
  [
    'a stream',
    '/management/streams/create',
    '/rest/streams',
    async page => {
      await types('Title', NEW).make(page);
      await types('Description', 'Leaves and water.').make(page);
    },
    'Create stream',
    '/management/streams',
  ],
  [
    'a category of streams',
    '/management/streams-categories/create',
    '/rest/streams/categories',
    types('Title', NEW).make,
    'Create',
    '/management/streams-categories',
  ],
  [
    'a coaching request',
    '/coaching/reviews/create',
    '/rest/reviews',
    async page => {
      await page.locator('[type=file]').first().setInputFiles('platform/seed/pictures/lake.small.jpg');
      await types('Title', NEW).make(page);
      await types('Description', 'Too fast?').make(page);
      await press(page, 'Please select a target');
      // The search below has to run among users, so this part of the dialog is opened first.
      await page.getByRole('dialog').getByText('Users', { exact: true }).click();
      await pick(page, 'Jonas Keller');
      await page.getByRole('dialog').locator('mat-dialog-actions button').last().click();
    },
    'Send',
    '/coaching/reviews',
  ],
  [
    'a rating criterion',
    '/management/rating-criteria/create',
    '/rest/reviews/criteria',
    types('Title', NEW).make,
    'Create',
    '/management/rating-criteria',
  ],
  [
    'a team',
    `${TEAMS}/list/create`,
    '/rest/teams/create',
    types('Team Name', NEW).make,
    'Create',
    `${TEAMS}/list`,
  ],
  [
    'a team chat',
    `${TEAMS}/chats/create`,
    '/rest/chat/channel/create',
    async page => {
      await types('Chat title', NEW).make(page);
      await addsTeam('Roastery team').make(page);
      // Creating a team chat ends with a dialog that would cover the page. The handler closes it
      // whenever it gets in the way of a later action or check, so it is registered before the
      // chat is created.
      await page.addLocatorHandler(button(page.locator('mat-dialog-actions'), 'Close'), close =>
        close.click(),
      );
    },
    'Create',
    `${TEAMS}/chats`,
  ],
  [
    'a link',
    `${LINKS}/add`,
    '/rest/enterprises/11/weblinks',
    async page => {
      await types('URL', 'https://tea.example').make(page);
      await types('Title', NEW).make(page);
    },
    'Post link',
    LINKS,
  ],
  [
    'a user',
    '/management/users/create',
    '/rest/users/create',
    async page => {
      // The exact search finds the first name only if the list shows it in an element apart from
      // the last name.
      await types('First name', NEW).make(page);
      await types('Last name', 'Aalto').make(page);
      await types('Username', 'aalto').make(page);
      await page.getByRole('textbox', { name: 'Password' }).fill('Earl Grey 7');
    },
    'Create',
    '/management/users',
  ],
  [
    'an alert',
    '/management/alerts/create',
    '/rest/emergency/alerts/create',
    async page => {
      await types('Alert message', NEW).make(page);
      await shareWithAll(page);
    },
    'Post',
    '/management/alerts',
  ],
  [
    'a survey',
    '/management/surveys/create',
    '/rest/surveys/manage/create',
    async page => {
      await types('Title', NEW).make(page);
      await shareWithAll(page);
    },
    'Create survey',
    '/management/surveys',
  ],
];

for (const [name, address, request, make, create, list] of CREATIONS) {
  test(`${name} that was created without an answer isn’t created twice`, async ({
    enter,
    company,
    allowError,
  }) => {
    allowError(/ERR_CONTENT_LENGTH_MISMATCH/);
    const page = await enter('elena.marti', address);
    await make(page);
    // Set after the form is filled, and for one request only: the first press loses its answer,
    // the second gets through.
    await company.fail({ path: request, verb: 'POST', drop: 'answer', times: 1 });
    await press(page, create);
    // Shows that the first attempt is over, so the second press is a new request and not a double
    // click.
    await expect(notice(page, SERVER_ERROR)).toBeVisible();
    await press(page, create);
    // Leaving right after the press could cut the second request off, so the new text has to show
    // first.
    await expect(page.getByText(NEW, { exact: true }).first()).toBeVisible();
    await page.goto(new URL(list, page.url()).href);
    // None would mean that nothing was kept, two that each press created one.
    await expect(page.getByText(NEW, { exact: true })).toHaveCount(1);
  });
}
