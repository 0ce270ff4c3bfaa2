import { HarnessLoader } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ClientSetUp, TestClient, setUpClient } from './client';
import { DialogHarness, NoticeHarness, TableHarness, ViewHarness, settle } from './harnesses';

export interface PageSetUp extends ClientSetUp {
  /** For a component that is shown without a route. */
  inputs?: Record<string, unknown>;
}

export type Page<Shown = unknown> = PageHarness<Shown> & TestClient;

/**
 * Opens an address, or shows one component, as a signed-in user. Everything but server and socket is real.
 *
 *     const page = await openPage('/teams', { routes, server, user: { permissions: { isAdmin: true } } });
 *     await (await page.table()).row('Bakery').press('delete');
 *     await (await page.dialog()).press('delete');
 *     await page.expectNotice('team_deleted');
 */
export async function openPage<Shown = unknown>(
  target: string | Type<Shown>,
  setUp: PageSetUp = {},
): Promise<Page<Shown>> {
  if (typeof target !== 'string') {
    // For what its deferred blocks hold.
    await TestBed.configureTestingModule({ imports: [target] }).compileComponents();
  }
  const client = setUpClient(setUp);
  const fixture =
    typeof target === 'string'
      ? ((await RouterTestingHarness.create(target)).fixture as ComponentFixture<Shown>)
      : TestBed.createComponent(target);
  const page = Object.assign(new PageHarness(fixture), client);
  await page.setInputs(setUp.inputs ?? {});
  return page;
}

/** Whether the browser would reload or close the page unasked. */
export const mayReload = (): boolean => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

/** Its functions can be taken out of it one by one. */
class PageHarness<Shown> extends ViewHarness {
  /** Finds the harnesses of controls, in dialogs and menus too. */
  readonly loader: HarnessLoader;
  readonly component: Shown;
  readonly router = TestBed.inject(Router);
  readonly settle = settle;

  constructor(readonly fixture: ComponentFixture<Shown>) {
    super(fixture.nativeElement as HTMLElement);
    this.loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    this.component = fixture.componentInstance;
  }

  readonly address = (): string => this.router.url;

  readonly goTo = async (address: string): Promise<void> => {
    await this.router.navigateByUrl(address);
    await settle();
  };

  readonly mayReload = mayReload;

  readonly setInputs = (inputs: Record<string, unknown>): Promise<void> => {
    Object.entries(inputs).forEach(([name, value]) => this.fixture.componentRef.setInput(name, value));
    return settle();
  };

  /** The message of the notice that is on screen now. */
  readonly notice = (): string | undefined => NoticeHarness.message();

  /** Waits for this notice; its harness presses its action. */
  readonly expectNotice = async (message: string): Promise<NoticeHarness> => {
    await vi.waitFor(() => expect(this.notice()).toBe(message));
    return NoticeHarness.find();
  };

  /** Waits for a dialog; of several, the one on top. */
  readonly dialog = (): Promise<DialogHarness> => DialogHarness.find();

  readonly hasDialog = (): boolean => !!document.querySelector(DialogHarness.selector);

  readonly table = (): Promise<TableHarness> => TableHarness.find(this.host);
}
