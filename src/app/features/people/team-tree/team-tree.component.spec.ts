/*
 * Checks the tree of teams through its component, for keys, menu, mark and zoom, and its layout
 * directly, for what is drawn in a given area. The component tests share one small tree and reach
 * it through open().
 */
import { TeamHierarchyNode } from '@app/api/model/team-hierarchy-node';
import { ViewHarness } from '@testing/harnesses';
import { openPage } from '@testing/page';
import { vi } from 'vitest';
import { TeamTreeComponent } from './team-tree.component';
import { TreeLayout } from './tree-layout';

const team = (teamId: number, name: string, ...childTeams: TeamHierarchyNode[]): TeamHierarchyNode => ({
  teamProfile: { teamId, name },
  childTeams,
});
/**
 * Three levels with two branches: Shops leads to Bern, Office to Brand.
 */
const ACME = team(7, 'Acme', team(1, 'Shops', team(3, 'Bern')), team(2, 'Office', team(4, 'Brand')));

describe('the tree of teams', () => {
  async function open(inputs: Record<string, unknown> = {}) {
    const page = await openPage(TeamTreeComponent, { inputs: { root: ACME, ...inputs } });
    const tree = page.host.querySelector('[role=tree]') as HTMLElement;
    // Returns the text of the node that aria-activedescendant names after the key, because the
    // tree itself takes the keys and points to its current node.
    const press = async (key: string) => {
      tree.dispatchEvent(new KeyboardEvent('keydown', { key }));
      await page.settle();
      return page.text(`#${tree.getAttribute('aria-activedescendant')}`);
    };
    // Searches the whole body, since a menu opens in an overlay outside the component.
    const menu = () => new ViewHarness(document.body).texts('[role=menuitem]');
    return { page, press, menu };
  }

  it('is walked with the arrow keys, which stop at its edges', async () => {
    const { press } = await open();
    const visited = [];

    for (const key of ['Up', 'Down', 'Left', 'Down', 'Right', 'Right', 'Down', 'Up']) {
      visited.push(await press(`Arrow${key}`));
    }

    // Up stays on Acme, Down goes to its first child, and Left finds nothing beside Shops. From
    // Bern, Right crosses to Brand although it has another parent. Up then leads to Brand's own
    // parent, Office.
    expect(visited).toEqual(['Acme', 'Shops', 'Shops', 'Bern', 'Brand', 'Brand', 'Brand', 'Office']);
  });

  it.each([
    [false, ['Bern', 'view_team_profile', 'edit_team_details'], []],
    [true, ['Bern', 'view_team_profile'], ['Bern']],
  ])('with noManagement %s opens the menu %j', async (noManagement, entries, marked) => {
    const { page, press, menu } = await open({ noManagement, teamIdInFocus: 3 });

    // The walk starts at the team in focus, so Enter opens Bern's menu without an arrow key before
    // it.
    await press('Enter');

    expect(menu()).toEqual(entries);
    expect(page.texts('.focused')).toEqual(marked);
  });

  it('has no menu for the company, and no mark for a team that isn’t in it', async () => {
    // 7 is the company's own id, which must not be marked like a team's.
    const { page, press, menu } = await open({ teamIdInFocus: 7 });

    await press('Enter');

    expect([menu(), page.texts('.focused')]).toEqual([[], []]);
  });

  it.each([
    ['zoom_in', 'scale(4)'],
    ['zoom_out', 'scale(0.25)'],
  ])('stops %s at %s, and comes back', async (button, limit) => {
    const { page } = await open();
    const transform = () => page.host.querySelector<HTMLElement>('.layer')?.style.transform;

    // Ten presses would go past either limit, so the scale has to stop there.
    for (let step = 0; step < 10; step++) {
      await page.press(button);
    }
    await vi.waitFor(() => expect(transform()).toContain(limit));

    await page.press('reset');
    await vi.waitFor(() => expect(transform()).toBe('translate(0px, 30px) scale(1)'));
  });

  it('draws only what is in an area, but also the lines that cross it', () => {
    const layout = new TreeLayout(team(0, 'Acme', ...[1, 2, 3, 4, 5].map(id => team(id, `Team ${id}`))));
    const area = { left: 100, right: 200, top: 0, bottom: 200 };

    // Team 4 is the only node within 100 to 200. The root lies outside, though its lines cross the
    // area.
    expect(layout.within(area).map(({ data, x, y }) => [data.teamProfile.name, x, y])).toEqual([
      ['Team 4', 140, 110],
    ]);
    // The horizontal line at 55 is cut to the area, from 100 to 200. The second part drops from 55
    // by 55 to 110, where Team 4 begins.
    expect(layout.edgesWithin(area)).toBe('M100,55H200M140,55v55');
  });
});
