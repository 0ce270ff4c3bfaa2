import { TestKey } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SearchSelectHarness } from '../search-select/search-select.harness';
import { SelectMultipleUsersContainerComponent } from './select-multiple-users-container.component';
import { SelectableUser } from './select-multiple-users.component';

const user = (userId: number): SelectableUser => ({ userId, screenName: `User ${userId}` });
const users = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => user(from + index));

@Component({
  imports: [SelectMultipleUsersContainerComponent],
  template: `
    <trelva-select-multiple-users-container
      [users]="chosen()"
      [filterUserId]="2"
      (addUser)="chosen.set([...chosen(), $event])"
      (removeUser)="remove($event)"
    />
  `,
})
class Host {
  readonly chosen = signal<SelectableUser[]>([{ ...user(9), isPermanent: true }]);

  remove(removed: SelectableUser): void {
    this.chosen.update(chosen => chosen.filter(({ userId }) => userId !== removed.userId));
  }
}

describe('choosing users', () => {
  beforeEach(() => vi.useFakeTimers({ shouldAdvanceTime: true }));
  afterEach(() => vi.useRealTimers());

  const setup = async () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    const http = TestBed.inject(HttpTestingController);
    const fixture = TestBed.createComponent(Host);
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(SearchSelectHarness);
    const request = () => http.expectOne(({ url }) => url.endsWith('/rest/users/search/simple'));
    const asked = ({ request: { params } }: TestRequest) => `${params.get('filter')}/${params.get('page')}`;
    const settle = async () => {
      await vi.advanceTimersByTimeAsync(600);
      await fixture.whenStable();
    };
    const scroll = async (top: number) => {
      const list = (fixture.nativeElement as HTMLElement).querySelector('cdk-virtual-scroll-viewport')!;
      list.scrollTop = top;
      list.dispatchEvent(new Event('scroll'));
      await settle();
    };
    return { http, host: fixture.componentInstance, picker, request, asked, settle, scroll };
  };

  it('adds and removes users, but not those that must stay', async () => {
    const { host, picker, request, settle } = await setup();
    request().flush(users(0, 5));
    await settle();
    expect(await picker.getRows()).toEqual(
      ['User 0', 'User 1', 'User 3', 'User 4'].map(name => expect.stringContaining(name)),
    );

    await picker.choose('User 1');
    await picker.press(TestKey.DOWN_ARROW, TestKey.DOWN_ARROW, TestKey.DOWN_ARROW, TestKey.ENTER);
    expect(await picker.getChosen()).toEqual(['User 9', 'User 1', 'User 3']);
    await picker.remove('User 1');
    await expect(picker.remove('User 9')).rejects.toThrow();
    expect(host.chosen().map(({ userId }) => userId)).toEqual([9, 3]);
  });

  it('searches once the text has settled and drops the answer to an earlier text', async () => {
    const { picker, request, asked, settle } = await setup();
    const first = request();
    expect(asked(first)).toBe('/0');
    await picker.search('ann');
    await settle();
    const second = request();
    expect(asked(second)).toBe('ann/0');
    expect(first.cancelled).toBe(true);
    second.flush([]);
    await settle();
    expect(await picker.getMessage()).toBe('no_data_found');

    await picker.leave();
    expect(await picker.getSearchText()).toBe('');
    await settle();
    expect(asked(request())).toBe('/0');
  });

  it('loads on at its end until a page is not full', async () => {
    const { http, picker, request, asked, settle, scroll } = await setup();
    request().flush(users(0, 20));
    await settle();
    await scroll(300);
    http.expectNone(() => true);
    await scroll(900);
    const next = request();
    expect(asked(next)).toBe('/1');
    next.flush(users(20, 3));
    await scroll(1140);
    http.expectNone(() => true);
    expect((await picker.getRows()).at(-1)).toContain('User 22');
  });

  it('says that a search failed and tries it again', async () => {
    const { request, settle, picker } = await setup();
    request().flush('', { status: 500, statusText: 'broken' });
    await settle();
    const button = document.querySelector<HTMLElement>('trelva-paged-list-end button')!;
    button.click();
    request().flush(users(0, 1));
    await settle();
    expect(await picker.getRows()).toEqual([expect.stringContaining('User 0')]);
  });
});
