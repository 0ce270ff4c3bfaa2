/*
 * Tests the menu field and the link together, against a fake server. One host binds both to the
 * same selection and feeds back what either of them emits, as a real caller would. Each test
 * begins with `setup`, which creates the server, the client and the host and returns helpers bound
 * to that page. Buttons, tabs and radio buttons are found by their translation keys.
 */
import { HarnessLoader, TestKey } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatInputHarness } from '@angular/material/input/testing';
import { MatRadioButtonHarness } from '@angular/material/radio/testing';
import { MatTabHarness } from '@angular/material/tabs/testing';
import { setUpClient } from '@testing/client';
import { FakeServer, Refusal } from '@testing/fake-server';
import { SearchSelectHarness } from '../search-select/search-select.harness';
import { ShareTargetSelection } from './share-target-form';
import { ShareTargetLinkComponent } from './share-target-link.component';
import { ShareTargetComponent } from './share-target.component';

/**
 * Ids start at 1 and indexes at 0: teams[1] is "Team 2".
 */
const teams = [1, 2, 3].map(teamId => ({ teamId, name: `Team ${teamId}` }));
/**
 * "User 7" and "User 8", so users[1] is "User 8".
 */
const users = [7, 8].map(userId => ({ userId, screenName: `User ${userId}` }));
const nobody: ShareTargetSelection = { teams: [], users: [], target: '' };
const everybody: ShareTargetSelection = { teams: [], users: [], target: 'ENTERPRISE' };

/**
 * The two are set up differently: only the field offers the teams dialog, and only the link offers
 * users and is limited to one party. The field's `isEmpty` is always on, so it is in its error
 * state whenever the target is empty.
 */
@Component({
  imports: [ShareTargetComponent, ShareTargetLinkComponent],
  template: `
    <trelva-share-target
      allowSharingWithEnterprise
      allowShowTeamsDialog
      [isEmpty]="true"
      [currentSelectedTarget]="selection()"
      (sendShareTargets)="take($event)"
    />
    <trelva-share-target-link
      allowSharingWithEnterprise
      showUsersTab
      onlyOneParty
      [selectedTarget]="selection()"
      (sendTargets)="take($event)"
    />
  `,
})
class Host {
  readonly selection = signal(nobody);
  /**
   * Every emission of both components in order, while `selection` holds just the latest. This lets
   * a test prove that nothing was sent too early.
   */
  readonly sent: ShareTargetSelection[] = [];

  take(selection: ShareTargetSelection): void {
    this.sent.push(selection);
    this.selection.set(selection);
  }
}

describe('choosing an audience', () => {
  // Shared by all tests, so `setup` has to reset it each time.
  const members = vi.fn<() => unknown>();
  let server: FakeServer;

  const setup = async (selection: ShareTargetSelection) => {
    // By default the members never arrive, so tests that don't care about them see neither rows
    // nor a failure. The reset also drops one-time answers left over from an earlier test.
    members.mockReset().mockReturnValue(new Promise(() => undefined));
    // The searches answer with the full lists whatever text is sent.
    server = new FakeServer()
      .on('/rest/teams/search/simple', () => teams)
      .on('/rest/users/search/simple', () => users)
      .on('/members', members);
    // The company needs an id here, because the dialog closes with it when "ENTERPRISE" is
    // applied.
    setUpClient({ server, enterprise: { enterpriseId: 5 }, isLarge: true });
    const fixture = TestBed.createComponent(Host);
    const host = fixture.componentInstance;
    host.selection.set(selection);
    // Starts at the document's root, because menus and dialogs are drawn in an overlay outside the
    // fixture's element.
    const page = TestbedHarnessEnvironment.documentRootLoader(fixture);
    // The first input on the page is the field's own, as it stands before anything an overlay
    // adds.
    const summary = async () => (await page.getHarness(MatInputHarness)).getValue();
    const openMenu = async () => (await (await page.getHarness(MatInputHarness)).host()).click();
    const openDialog = () => press(page, /select|Team|enterprise/);
    return { host, page, summary, openMenu, openDialog };
  };
  // A string has to equal the whole text of the button; a regular expression may match a part of
  // it.
  const press = async (page: HarnessLoader, text: string | RegExp) =>
    (await page.getHarness(MatButtonHarness.with({ text }))).click();
  // Buttons that show nothing but an icon have no text to search for, only their label.
  const pressIcon = async (page: HarnessLoader, label: string) =>
    (await page.getHarness(MatButtonHarness.with({ selector: `[aria-label=${label}]` }))).click();
  const choose = async (page: HarnessLoader, label: string) =>
    (await page.getHarness(MatRadioButtonHarness.with({ label }))).check();
  const picker = (page: HarnessLoader) => page.getHarness(SearchSelectHarness);

  it('sends what was chosen when the menu of the field closes', async () => {
    const { host, page, summary, openMenu } = await setup(nobody);
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_teams');
    await (await picker(page)).choose('Team 2');
    // The second choice of the same team must not list it twice.
    await (await picker(page)).choose('Team 2');
    await (await picker(page)).choose('Team 1');
    // Choosing changes the field's own form; the caller hears of it when the menu closes.
    expect(host.sent).toEqual([]);
    await pressIcon(page, 'close');
    // The order is that of choosing, not of the ids.
    expect(host.sent).toEqual([{ teams: [teams[1], teams[0]], users: [], target: 'TEAMS' }]);
    expect(await summary()).toBe('Team 2, Team 1');
  });

  it('closes the menu with the whole company, and takes "TEAMS" without any for no choice', async () => {
    const { host, page, summary, openMenu } = await setup({ teams, users: [], target: 'TEAMS' });
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_enterprise');
    // No press on the close button is needed: choosing the company closes the menu and sends.
    expect(host.sent).toEqual([everybody]);
    expect(await summary()).toBe('news_feed_filters_shared_with_enterprise');
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_teams');
    await pressIcon(page, 'close');
    // None of the three teams was permanent, so the change to the company dropped them. Back on
    // "TEAMS" the lists are empty, and closing turns the target into an empty one.
    expect(host.sent.at(-1)).toEqual(nobody);
  });

  it('keeps the entries that must stay when the target changes', async () => {
    // A copy, so that the shared `teams` stay without the mark for the other tests.
    const permanent = { ...teams[0]!, isPermanent: true };
    const { host, page, openMenu } = await setup({
      teams: [permanent, teams[1]!],
      users: [],
      target: 'TEAMS',
    });
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_enterprise');
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_teams');
    await pressIcon(page, 'close');
    // Team 2 went with the first change of target. Team 1 stayed in the list beneath the company,
    // came back through the host, and keeps "TEAMS" from being settled as empty.
    expect(host.sent.at(-1)).toEqual({ teams: [permanent], users: [], target: 'TEAMS' });
  });

  it('leaves everything as it was when the teams dialog is cancelled', async () => {
    const { host, page, openMenu } = await setup(everybody);
    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    await (await picker(page)).choose('Team 3');
    await press(page, 'cancel');
    // Looks at the selection and not at `sent`, since closing the menu sends even when nothing
    // changed.
    expect(host.selection()).toEqual(everybody);

    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    await (await picker(page)).choose('Team 3');
    await press(page, 'apply');
    // Applying a team takes the place of the whole company, so the target changes along with the
    // list.
    expect(host.selection()).toEqual({ teams: [teams[2]], users: [], target: 'TEAMS' });
  });

  it('empties a search with Escape, and closes its dialog only with the next one', async () => {
    const { page, openMenu } = await setup(everybody);
    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    const search = await picker(page);
    await search.choose('Team 2');
    await search.search('Bar');
    await search.press(TestKey.ESCAPE);
    // Imitates a key that is held down: the repeated event follows the first Escape and must not
    // close the dialog. `keyCode` is there because Angular Material reads it, and the event
    // bubbles to reach listeners further up.
    const held = { key: 'Escape', keyCode: 27, repeat: true, bubbles: true, cancelable: true };
    const isIgnored = document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', held));
    // `dispatchEvent` returns true when no listener called `preventDefault`.
    expect([isIgnored, await search.getSearchText()]).toEqual([true, '']);
    // Emptying the search leaves the chosen teams alone, and finding them shows that the dialog is
    // still open.
    expect(await search.getChosen()).toEqual(['Team 2']);
    await search.press(TestKey.ESCAPE);
    // The dialog leaves the page a little after it is told to close, hence the waiting.
    await vi.waitFor(() => expect(document.querySelector('trelva-share-target-teams-dialog')).toBeNull());
  });

  it('says that the members of a team could not be loaded and tries again', async () => {
    const { page, openMenu } = await setup(everybody);
    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    // Answers a single request, ahead of the default that never arrives, and so has to be set
    // before the press that causes the request.
    members.mockReturnValueOnce([{ id: 1, name: 'Nina Baumann' }]);
    const [first, second] = await page.getAllHarnesses(
      MatButtonHarness.with({ selector: '[aria-label=share_dialog_teams_see_members]' }),
    );
    await first!.click();
    // The page holds several of these pickers by now; the last one shows the members.
    const rows = async () => (await page.getAllHarnesses(SearchSelectHarness)).at(-1)!.getRows();
    expect(await rows()).toEqual([expect.stringContaining('Nina Baumann')]);

    members.mockRejectedValueOnce(new Refusal(500));
    await second!.click();
    // The members of the first team must not remain under the second one.
    expect(await rows()).toEqual([]);
    members.mockReturnValueOnce([{ id: 2, name: 'Marc Dubois' }]);
    await press(page, 'try_again');
    expect(await rows()).toEqual([expect.stringContaining('Marc Dubois')]);
    // The first two numbers in each address are the team and the page. Team 2 appears twice with
    // page 0, because trying again repeats the page that failed.
    expect(server.asked('/members').map(url => url.match(/\d+/g)!.slice(0, 2).map(Number))).toEqual([
      [1, 0],
      [2, 0],
      [2, 0],
    ]);
  });

  it('lets the link choose either teams or users', async () => {
    const { host, page } = await setup({ teams: [teams[0]!], users: [], target: 'TEAMS' });
    // Waits until the former dialog has gone before it presses the link; otherwise the second wait
    // could be satisfied by the old dialog. The tick renders what the last emission changed.
    const openDialog = async () => {
      TestBed.tick();
      await vi.waitFor(() => expect(document.querySelector('trelva-share-target-dialog')).toBeNull());
      document.querySelector<HTMLElement>('trelva-share-target-link button')!.click();
      await vi.waitFor(() => expect(document.querySelector('trelva-share-target-dialog')).not.toBeNull());
    };
    await openDialog();
    await (await page.getHarness(MatTabHarness.with({ label: 'users' }))).select();
    await (await picker(page)).choose('User 8');
    await press(page, 'apply');
    await vi.waitFor(() =>
      expect(host.selection()).toEqual({ teams: [], users: [users[1]], target: 'TEAMS' }),
    );

    await openDialog();
    await choose(page, 'news_feed_filters_shared_with_enterprise');
    await press(page, 'cancel');
    // The one emission is that of User 8; the cancelled dialog added none.
    expect(host.sent).toHaveLength(1);

    await openDialog();
    await choose(page, 'news_feed_filters_shared_with_enterprise');
    await press(page, 'apply');
    await vi.waitFor(() => expect(host.selection()).toEqual(everybody));
  });
});
