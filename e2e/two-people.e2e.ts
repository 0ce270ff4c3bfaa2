import type { Page } from '@playwright/test';
import { SERVER_ERROR, button, expect, notice, press, test } from './support';

const WRITES = ['POST', 'PUT', 'PATCH'];
const NEW = 'Brewing for two';

/** Somebody's change to an open record: it is made, and later looked for. */
interface Change {
  make: (page: Page) => Promise<void>;
  expect: (page: Page) => Promise<void>;
}

const types = (label: string, text: string): Change => {
  const field = (page: Page) => page.getByRole('textbox', { name: label });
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

const LEARNERS = '/management/learners';

/** What stands at an address, and what each of two people who have it open changes there. */
const RECORDS: [name: string, address: string, one: Change, other: Change, save?: string][] = [
  ['a course', `${LEARNERS}/courses/edit/921`, types('Course title', 'Tea'), types('Provider', 'Academy')],
  ['a post', '/home/edit/3001', types('Title', 'Winter hours'), types('Message', 'From Monday on.')],
];

for (const [name, address, one, other, save = 'Save'] of RECORDS) {
  test(`two people who have ${name} open keep what each of them changes`, async ({ enter }) => {
    const [page, colleague] = [await enter('elena.marti', address), await enter('elena.marti', address)];
    await Promise.all([page, colleague].map(editor => button(editor, save).first().waitFor()));
    for (const [editor, change] of [
      [page, one],
      [colleague, other],
    ] as const) {
      await change.make(editor);
      const saved = editor.waitForResponse(
        answer => WRITES.includes(answer.request().method()) && answer.ok(),
      );
      await press(editor, save);
      await saved;
    }
    await page.goto(new URL(address, page.url()).href);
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
    'a post',
    '/home/create',
    '/rest/news/messages/create',
    async page => {
      await types('Title', NEW).make(page);
      await page.getByRole('combobox', { name: 'Share with' }).click();
      await page.getByRole('radio', { name: 'Whole enterprise' }).click();
    },
    'Post',
    '/home',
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
    await company.fail({ path: request, verb: 'POST', drop: 'answer', times: 1 });
    await press(page, create);
    await expect(notice(page, SERVER_ERROR)).toBeVisible();
    await press(page, create);
    await expect(button(page, create)).toBeHidden();
    await page.goto(new URL(list, page.url()).href);
    await expect(page.getByText(NEW, { exact: true })).toHaveCount(1);
  });
}
