import { HarnessLoader } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MATERIAL_ANIMATIONS } from '@angular/material/core';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatInputHarness } from '@angular/material/input/testing';
import { MatRadioButtonHarness } from '@angular/material/radio/testing';
import { MatTabHarness } from '@angular/material/tabs/testing';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, of, throwError } from 'rxjs';
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';
import { ScreenSize } from '@app/shared/layout/breakpoints';
import { SearchSelectHarness } from '../search-select/search-select.harness';
import { ShareTargetSelection } from './share-target-form';
import { ShareTargetLinkComponent } from './share-target-link.component';
import { ShareTargetComponent } from './share-target.component';

const teams = [1, 2, 3].map(teamId => ({ teamId, name: `Team ${teamId}` }));
const users = [7, 8].map(userId => ({ userId, screenName: `User ${userId}` }));
const nobody: ShareTargetSelection = { teams: [], users: [], target: '' };
const everybody: ShareTargetSelection = { teams: [], users: [], target: 'ENTERPRISE' };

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
  readonly sent: ShareTargetSelection[] = [];

  take(selection: ShareTargetSelection): void {
    this.sent.push(selection);
    this.selection.set(selection);
  }
}

describe('choosing an audience', () => {
  const members = vi.fn();

  const setup = async (selection: ShareTargetSelection) => {
    members.mockReset().mockReturnValue(NEVER);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } },
        provideStore({ currentEnterprise: () => ({ enterpriseId: 5 }) }),
        {
          provide: TeamsApiService,
          useValue: {
            named: { getListTeamsSearchSimpleUsingGET: () => of(teams) },
            getTeamMembersUsingGET: members,
          },
        },
        {
          provide: UsersApiService,
          useValue: { named: { getListUsersSearchSimpleUsingGET: () => of(users) } },
        },
      ],
    });
    // For the teams dialog.
    TestBed.inject(ScreenSize).isLarge.set(true);
    const fixture = TestBed.createComponent(Host);
    const host = fixture.componentInstance;
    host.selection.set(selection);
    const page = TestbedHarnessEnvironment.documentRootLoader(fixture);
    const summary = async () => (await page.getHarness(MatInputHarness)).getValue();
    const openMenu = async () => (await (await page.getHarness(MatInputHarness)).host()).click();
    const openDialog = () => press(page, /select|Team|enterprise/);
    return { host, page, summary, openMenu, openDialog };
  };
  const press = async (page: HarnessLoader, text: string | RegExp) =>
    (await page.getHarness(MatButtonHarness.with({ text }))).click();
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
    await (await picker(page)).choose('Team 2');
    await (await picker(page)).choose('Team 1');
    expect(host.sent).toEqual([]);
    await pressIcon(page, 'close');
    expect(host.sent).toEqual([{ teams: [teams[1], teams[0]], users: [], target: 'TEAMS' }]);
    expect(await summary()).toBe('Team 2, Team 1');
  });

  it('closes the menu with the whole company, and takes "TEAMS" without any for no choice', async () => {
    const { host, page, summary, openMenu } = await setup({ teams, users: [], target: 'TEAMS' });
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_enterprise');
    expect(host.sent).toEqual([everybody]);
    expect(await summary()).toBe('news_feed_filters_shared_with_enterprise');
    await openMenu();
    await choose(page, 'news_feed_filters_shared_with_teams');
    await pressIcon(page, 'close');
    expect(host.sent.at(-1)).toEqual(nobody);
  });

  it('keeps the entries that must stay when the target changes', async () => {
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
    expect(host.sent.at(-1)).toEqual({ teams: [permanent], users: [], target: 'TEAMS' });
  });

  it('leaves everything as it was when the teams dialog is cancelled', async () => {
    const { host, page, openMenu } = await setup(everybody);
    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    await (await picker(page)).choose('Team 3');
    await press(page, 'cancel');
    expect(host.selection()).toEqual(everybody);

    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    await (await picker(page)).choose('Team 3');
    await press(page, 'apply');
    expect(host.selection()).toEqual({ teams: [teams[2]], users: [], target: 'TEAMS' });
  });

  it('says that the members of a team could not be loaded and tries again', async () => {
    const { page, openMenu } = await setup(everybody);
    await openMenu();
    await pressIcon(page, 'share_dialog_teams_title');
    members.mockReturnValueOnce(of([{ id: 1, name: 'Nina Baumann' }]));
    const [first, second] = await page.getAllHarnesses(
      MatButtonHarness.with({ selector: '[aria-label=share_dialog_teams_see_members]' }),
    );
    await first!.click();
    const rows = async () => (await page.getAllHarnesses(SearchSelectHarness)).at(-1)!.getRows();
    expect(await rows()).toEqual([expect.stringContaining('Nina Baumann')]);

    members.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 500 })));
    await second!.click();
    expect(await rows()).toEqual([]);
    members.mockReturnValueOnce(of([{ id: 2, name: 'Marc Dubois' }]));
    await press(page, 'try_again');
    expect(await rows()).toEqual([expect.stringContaining('Marc Dubois')]);
    expect(members.mock.calls.map(([teamId, number]) => [teamId, number])).toEqual([
      [1, 0],
      [2, 0],
      [2, 0],
    ]);
  });

  it('lets the link choose either teams or users', async () => {
    const { host, page } = await setup({ teams: [teams[0]!], users: [], target: 'TEAMS' });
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
    expect(host.sent).toHaveLength(1);

    await openDialog();
    await choose(page, 'news_feed_filters_shared_with_enterprise');
    await press(page, 'apply');
    await vi.waitFor(() => expect(host.selection()).toEqual(everybody));
  });
});
