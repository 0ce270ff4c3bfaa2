/*
 * Tests LoadedRecord through a small page that draws the record's state and value, so the checks
 * read the text on the screen. Each load hands out a Subject that is kept with its id, which lets
 * a test answer or fail a request when it chooses. A changed id is asked for only once effects
 * have run, so `shown()` has to come between the change and the answer to it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { Subject } from 'rxjs';
import { LoadedRecord } from './loaded-record';
import { RecordStateComponent } from './record-state.component';

@Component({
  imports: [RecordStateComponent],
  template: '<trelva-record-state [record]="team" />{{ team.value() }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Page {
  readonly id = signal<number | undefined>(1);
  readonly asked: { id: number; answer: Subject<string | null> }[] = [];
  readonly team = new LoadedRecord({
    query: this.id,
    load: id => {
      const answer = new Subject<string | null>();
      this.asked.push({ id, answer });
      return answer;
    },
  });
}

describe('LoadedRecord', () => {
  function setup() {
    setUpClient();
    const fixture = TestBed.createComponent(Page);
    const element = fixture.nativeElement as HTMLElement;
    const page = fixture.componentInstance;
    // The tick runs effects and draws the page. All whitespace goes, so texts of neighbouring
    // elements are joined, as in "loading_failedtry_again".
    const shown = () => (TestBed.tick(), element.textContent.replace(/\s/g, ''));
    fixture.detectChanges();
    return {
      page,
      shown,
      answer: (value: string | null, request = -1) => page.asked.at(request)?.answer.next(value),
      fail: (status: number) => page.asked.at(-1)?.answer.error(new HttpErrorResponse({ status })),
      tryAgain: () => element.querySelector('button')?.click(),
    };
  }

  it('never shows the record of an earlier id', () => {
    const { page, shown, answer } = setup();
    answer('Sales');
    expect(shown()).toBe('Sales');
    page.id.set(2);
    expect(shown()).toBe('loading');
    page.id.set(3);
    // Makes the request for id 3; without it, index 1 would still be the running request.
    shown();
    // Index 1 is the request for id 2, which was unsubscribed when id 3 was asked for.
    answer('Late', 1);
    expect(shown()).toBe('loading');
    answer('Kitchen');
    expect(shown()).toBe('Kitchen');
    page.id.set(undefined);
    expect(shown()).toBe('');
    expect(page.asked.map(({ id }) => id)).toEqual([1, 2, 3]);
  });

  it.each([503, null])('offers to try again after the answer %s', status => {
    const { shown, answer, fail, tryAgain } = setup();
    if (status) {
      fail(status);
    } else {
      // LoadedRecord turns null into an HttpErrorResponse that is neither 403 nor 404, so it can
      // be tried again.
      answer(null);
    }
    expect(shown()).toBe('loading_failedtry_again');
    tryAgain();
    expect(shown()).toBe('loading');
    answer('Sales');
    expect(shown()).toBe('Sales');
  });

  it.each([
    [503, 'loading_failedtry_againSales'],
    [403, 'page_not_available_caption_titlepage_not_available_caption'],
    [404, 'page_not_available_caption_titlepage_not_available_caption'],
  ])('keeps the record during a reload, and after %i shows %s', (status, text) => {
    const { page, shown, answer, fail } = setup();
    answer('Sales');
    page.team.reload();
    expect(shown()).toBe('Sales');
    // After 503 the old value stays below the notice; 403 and 404 clear it, so "Sales" is gone
    // from the text.
    fail(status);
    expect(shown()).toBe(text);
  });
});
