/*
 * Exercises small controls in rendered pages, from focus and scrolling to the scheduling of a
 * survey. Two hosts defined here supply the markup that the directives and the menu row need; the
 * other components are opened directly with their inputs set. The tests act through labels and
 * harnesses, then read the DOM, the collected outputs or the requests recorded by the fake server.
 * What depends on a timer or a dialog is waited for; what happens synchronously is expected at
 * once.
 */
import { Component, input } from '@angular/core';
import { MatMenuModule } from '@angular/material/menu';
import { MatSelectHarness } from '@angular/material/select/testing';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { Subject } from 'rxjs';
import { AudioPlayerSliderComponent } from './audio-player-slider.component';
import { AutoFocusDirective, FocusWhenDirective } from './focus.directives';
import { LanguageDropdownComponent } from './language-dropdown.component';
import { NewsScheduleSurveyBridgeComponent } from './news-schedule-survey-bridge.component';
import { PageSelectComponent } from './page-select.component';
import { ShowTailDirective } from './show-tail.directive';
import { SingleAttachmentComponent } from './single-attachment.component';

@Component({
  imports: [AutoFocusDirective, FocusWhenDirective, ShowTailDirective],
  template: `
    <div [trelvaAutoFocus]="reopened"><textarea aria-label="note" trelvaShowTail></textarea></div>
    <input aria-label="title" [trelvaFocusWhen]="isEditing()" />
    <ul trelvaShowTail="children">
      @for (line of lines(); track $index) {
        <li>{{ line }}</li>
      }
    </ul>
  `,
})
class Host {
  readonly isEditing = input(false);
  readonly lines = input(['one']);
  readonly reopened = new Subject<void>();
}

describe('The small controls of the older pages', () => {
  it('move the focus at the start, on a condition and on an event', async () => {
    const page = await openPage(Host);
    expect(document.activeElement).toBe(page.field('note'));

    await page.setInputs({ isEditing: true });
    // The focus comes from a timer of 100 ms, so it has to be waited for.
    await vi.waitFor(() => expect(document.activeElement).toBe(page.field('title')));

    page.component.reopened.next();
    // An event moves the focus within next itself, without a timer, so nothing is awaited here.
    expect(document.activeElement).toBe(page.field('note'));
  });

  it('scroll to the end when something is added, and leave the reader alone otherwise', async () => {
    const page = await openPage(Host);
    const [list, note] = [page.host.querySelector('ul')!, page.field('note')!];
    // Set after the first render, which has already used up its scroll; from here a jump to the
    // end shows as scrollTop 500.
    [list, note].forEach(element => Object.defineProperty(element, 'scrollHeight', { value: 500 }));

    // One line replaced by another leaves the count at 1, so the list must not move.
    await page.setInputs({ lines: ['changed'] });
    expect([list.scrollTop, note.scrollTop]).toEqual([0, 0]);

    await page.setInputs({ lines: ['one', 'two'] });
    await page.type('note', 'More');
    expect([list.scrollTop, note.scrollTop]).toEqual([500, 500]);
  });

  it.each([
    ['image/png', false, ['full', 'image/png', 'large', 'open_image']],
    ['image/gif', true, ['full', 'image/gif', 'thumbnail', 'open_image']],
    ['video/quicktime', false, ['full', 'video/mp4', 'normal', 'watch_video']],
    ['image/webp', false, null],
  ])('show an attachment of type %s (small: %s)', async (mime, small, shown) => {
    // Each address is the name of its field, so the expected row tells which one was taken.
    const media = { mime, url: 'full', thumbnail: 'thumbnail', normal: 'normal', large: 'large' };
    const page = await openPage(SingleAttachmentComponent, { inputs: { media, small } });
    const link = page.host.querySelector<HTMLAnchorElement>('a[data-gallery]');
    const picture = link?.querySelector('img')?.getAttribute('src');
    // Without a link this is null, the expected value for webp, a type the component does not
    // list.
    expect(link && [link.getAttribute('href'), link.type, picture, link.getAttribute('aria-label')]).toEqual(
      shown,
    );
  });

  it('choose a language by its own name', async () => {
    const page = await openPage(LanguageDropdownComponent, { inputs: { language: 'fr' } });
    const select = await page.loader.getHarness(MatSelectHarness);
    expect(await select.getValueText()).toBe('Français');
    await select.clickOptions({ text: 'Deutsch' });
    expect(page.component.language()).toBe('de-CH');
  });

  it('ask for the page that is typed', async () => {
    const page = await openPage(PageSelectComponent, { inputs: { currentPage: 3 } });
    const asked: string[] = [];
    page.component.selectPage.subscribe(text => asked.push(text));
    expect(page.field('page_number')?.value).toBe('3');
    await page.type('page_number', '12');
    expect(asked).toEqual(['12']);
  });

  it('show the place in a recording whose length is known only later', async () => {
    const page = await openPage(AudioPlayerSliderComponent, { inputs: { current: 30 } });
    // Until now the place was min(30, 0) = 0; with the length it becomes min(30, 90) = 30.
    await page.setInputs({ max: 90 });
    expect(page.field('playback_position')?.value).toBe('30');
  });

  it('tell the first and the last place of a quick drag', async () => {
    const page = await openPage(AudioPlayerSliderComponent, { inputs: { max: 90, current: 5 } });
    const places: number[] = [];
    page.component.sliderChange.subscribe(place => places.push(place));
    const handle = page.field('playback_position')!;
    for (const place of ['10', '20', '30.25']) {
      handle.value = place;
      handle.dispatchEvent(new Event('input'));
    }
    // All three moves fall within one interval of 200 ms: 10 goes out at once, 20 is overtaken,
    // and 30.25 follows when the interval ends.
    await vi.waitFor(() => expect(places).toEqual([10, 30.25]));
  });
});

/**
 * Puts the bridge after an ordinary item, so that the arrow key has to step from the menu's own
 * row to one inside another component.
 */
@Component({
  imports: [MatMenuModule, NewsScheduleSurveyBridgeComponent],
  template: `
    <button [matMenuTriggerFor]="menu">more_actions</button>
    <mat-menu #menu="matMenu">
      <button mat-menu-item>edit</button>
      <trelva-news-schedule-survey-bridge isDropdownMenu [surveyId]="7" />
    </mat-menu>
  `,
})
class SurveyMenu {}

describe('Scheduling a survey from an older page', () => {
  const SCHEDULE = 'POST /7/schedule';

  // Renders the bridge as a button of a group, since isDropdownMenu is left out, listens to
  // refreshTable and presses the button. With surveyId 0 the press still happens but opens no
  // dialog.
  async function open(server: FakeServer, surveyId = 7) {
    const inputs = { surveyId, surveyGoLiveDate: '2099-03-05T09:30:00', isReschedule: true };
    const page = await openPage(NewsScheduleSurveyBridgeComponent, { server, inputs });
    const refreshed = vi.fn();
    page.component.refreshTable.subscribe(refreshed);
    await page.press('reschedule');
    return { page, refreshed };
  }

  it('proposes the planned time, sends it and has the table refreshed', async () => {
    const { page, refreshed } = await open(new FakeServer().on(SCHEDULE, () => ({ id: 7 })));
    await (await page.dialog()).press('schedule');
    await page.expectNotice('survey_scheduled_notification');
    expect(page.server.sent(SCHEDULE)).toEqual([{ scheduleDate: '2099-03-05T09:30:00.000Z' }]);
    expect(refreshed).toHaveBeenCalledOnce();
  });

  it('sends nothing when cancelled, and leaves the table alone when the server refuses', async () => {
    const { page, refreshed } = await open(new FakeServer().fail(SCHEDULE, 400));
    await (await page.dialog()).press('cancel');
    // The first dialog must be gone before the button is pressed again, so that the next one found
    // is the new one.
    await vi.waitFor(() => expect(page.hasDialog()).toBe(false));
    expect(page.server.sent(SCHEDULE)).toEqual([]);

    await page.press('reschedule');
    await (await page.dialog()).press('schedule');
    await page.expectNotice('survey_scheduled_error_notification');
    expect(refreshed).not.toHaveBeenCalled();
  });

  it('is reached by the arrow keys of a menu', async () => {
    const page = await openPage(SurveyMenu);
    await page.press('more_actions');
    await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('edit'));
    // Key code 40 is the down arrow; the event must bubble, because the menu listens above its
    // items.
    document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 40, bubbles: true }));
    expect(document.activeElement?.textContent.trim()).toBe('schedule');
  });

  it('asks nothing without a survey', async () => {
    // Loads the dialog's module beforehand, so that a pending import cannot be the reason why no
    // dialog is there.
    await import('@app/shared/posts/news-schedule-post-dialog/news-schedule-post-dialog.component');
    const { page } = await open(new FakeServer(), 0);
    expect(page.hasDialog()).toBe(false);
  });
});
