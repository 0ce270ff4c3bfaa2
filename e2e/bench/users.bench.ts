/*
 * Measures the preview of an import of 5,000 users, from the click on "Proceed" to scrolling
 * through the table. The file is made in memory, and the scrolling is measured twice on the same
 * open table: once for late frames, once for the work done in a frame.
 */
import { csv } from '../../platform/files/spreadsheets';
import { expect, test } from '../support';
import { chooseImportFile } from '../users.support';
import { FRAME_MS, figure, lateFrames, sum, tasksDuring, timeToShow } from './measure';

test('the preview of an import of 5,000 users', async ({ enter }) => {
  const page = await enter('elena.marti', '/management/users');
  const header = [
    'username',
    'firstName',
    'lastName',
    'email',
    'title',
    'country',
    'locations',
    'teamNames',
    'post:news',
  ];
  // Every seventh user, from user0 on, has "yes" in the last column; the others leave it empty.
  const rows = Array.from({ length: 5000 }, (_, n) => [
    `user${n}`,
    `First ${n}`,
    `Last ${n}`,
    `user${n}@x.example`,
    'Barista',
    'CH',
    'Bern',
    'Shops',
    n % 7 ? '' : 'yes',
  ]);
  await chooseImportFile(page, 'staff.csv', csv([header, ...rows]));

  const shown = { selector: 'trelva-import-table [role=cell]', text: 'user0', afterAnswer: 'preview_import' };
  const time = await timeToShow(page, shown, () => page.getByRole('button', { name: 'Proceed' }).click());
  figure('users: preview of 5,000 rows, after the answer', time, 1000);

  const table = page.getByRole('dialog').getByRole('table');
  // The 5,000 users and the header. The attribute tells the size of the whole table, even if fewer
  // rows are in the page.
  await expect(table).toHaveAttribute('aria-rowcount', '5001');
  figure('users: late frames, scrolling the preview', await lateFrames(table), 0, '%');
  // The sum below is divided by the same 120 frames, so the two numbers have to change together.
  const tasks = await tasksDuring(page, () => lateFrames(table, { frames: 120 }));
  figure('users: work a frame, scrolling the preview', sum(tasks) / 120, FRAME_MS);

  // At the very end the last row has to be the last user of the file; they count from 0.
  await table.evaluate(element => (element.scrollTop = element.scrollHeight));
  await expect(table.getByRole('row').last()).toContainText('user4999');
});
