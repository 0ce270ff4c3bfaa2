/*
 * Measures a tree of 2,000 teams: how soon it is drawn after a switch from the table, and how many
 * frames are dropped while the wheel zooms it. The second part works on the tree that the last
 * round of the first left open.
 */
import { expect, signIn, test } from '../support';
import { FRAME_MS, figure, median, tasksDuring, timeToShow } from './measure';

test('a tree of 2,000 teams', async ({ page, company }) => {
  await company.control('teams', { count: 2000 });
  await signIn(page, company, 'elena.marti', '/management/teams/list');
  const view = (name: string) => page.locator('trelva-link-switch').getByRole('link', { name, exact: true });

  const drawing = await median(5, async () => {
    // Back to the table first, or the next round would find the old tree and measure nothing.
    await view('Teams').click();
    await expect(page.getByRole('table')).toBeVisible();
    return timeToShow(page, { selector: '[role=treeitem]', afterAnswer: '/teams/hierarchy' }, () =>
      view('Team hierarchy').click(),
    );
  });
  figure('teams: a tree of 2,000 teams is drawn', drawing, 500);

  // A turn of the wheel in every frame: all the way out, all the way in, and out again, where teams stand close.
  const tree = page.getByRole('tree');
  for (const key of [
    'ArrowDown',
    ...Array<string>(8).fill('ArrowRight'),
    'ArrowDown',
    'ArrowDown',
    'ArrowDown',
  ]) {
    await tree.press(key);
  }
  await expect(page.locator('.node.active')).toBeInViewport();
  const zoom = () =>
    tree.evaluate(async (surface, late) => {
      const { x, y, width, height } = surface.getBoundingClientRect();
      // 80 turns of 25, 80 of -25 and 80 of 25 again, which makes the 240 frames of the figure.
      const turns = [-1, 1, -1].flatMap(direction => Array<number>(80).fill(-25 * direction));
      let dropped = 0;
      // The promise's own resolve is the callback here, so the result is the time stamp of the
      // frame.
      let last = await new Promise(requestAnimationFrame);
      for (const deltaY of turns) {
        surface.dispatchEvent(
          new WheelEvent('wheel', { deltaY, clientX: x + width / 2, clientY: y + height / 2 }),
        );
        const now = await new Promise(requestAnimationFrame);
        // A gap of more than one and a half frames counts as one dropped frame, however long it
        // is.
        dropped += Number(now - last > late);
        last = now;
      }
      return dropped;
    }, FRAME_MS * 1.5);
  figure('teams: dropped of 240 frames, zooming that tree', await zoom(), 0, 'frames');
  // zoom runs a second time here, so its tasks are not those of the run that counted the frames.
  figure('teams: longest task, zooming that tree', Math.max(...(await tasksDuring(page, zoom))), FRAME_MS);
});
