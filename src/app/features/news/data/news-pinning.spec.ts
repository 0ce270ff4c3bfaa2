/*
 * Checks which requests, notices and questions follow from pinning a post. The first table pins
 * once per row, with a dialog that answers at once, and compares the POST requests in their order
 * and the notice. The second holds back the server's list of pinned posts, so that clicks overlap
 * or the reader leaves before it arrives.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { FakeServer } from '@testing/fake-server';
import { setUpClient } from '@testing/client';
import { NewsPinRequest, NewsPinningService } from './news-pinning.service';

/**
 * Ten in the morning, local time. The service sends the end of the chosen day, so `END` is the
 * last millisecond of the same local day.
 */
const DAY = new Date(2026, 0, 5, 10);
const END = { pinningEnd: new Date(2026, 0, 5, 23, 59, 59, 999) };
const ADD = { isEditTimeRestriction: false, messageId: 5 };
const EDIT = { isEditTimeRestriction: true, messageId: 5 };
const FOR_ALL = { ...ADD, isEnterpriseNews: true };

describe('pinning posts', () => {
  // A row holds its name, the request, the dialog's result, the expected paths and bodies in turn,
  // the message (undefined for no notice) and the ids that the server lists as pinned. With `[5,
  // 3]`, post 5 is skipped because it is the one being pinned; 3 is found and goes before the
  // page's 2, so 3 is unpinned and then 5 pinned.
  it.each<[string, NewsPinRequest, unknown, unknown[], string | undefined, number[]?]>([
    ['a team post until a day', ADD, DAY, ['/5/pin', END], 'pinned_news_time_add_success'],
    ['no team post without a day', ADD, undefined, [], undefined],
    [
      'with another end',
      { ...EDIT, pinnedDate: '2026-01-03T22:59:59.999Z' },
      DAY,
      ['/5/pin', END],
      'pinned_news_time_edit_success',
    ],
    ['with a first end', EDIT, DAY, ['/5/pin', END], 'pinned_news_time_add_success'],
    ['a company post without an end', FOR_ALL, undefined, ['/5/pin', undefined], 'pin_news_success_alert'],
    ['no company post in place of another unless asked', FOR_ALL, undefined, [], undefined, [3]],
    [
      'a company post in place of one that was pinned since the feed was loaded',
      { ...FOR_ALL, pinnedEnterpriseNewsId: 2 },
      true,
      ['/3/unpin', undefined, '/5/pin', undefined],
      'pin_news_success_alert',
      [5, 3],
    ],
    [
      'a company post in place of one that only the page knows, although that can’t be unpinned',
      { ...FOR_ALL, pinnedEnterpriseNewsId: 2 },
      true,
      ['/2/unpin', undefined, '/5/pin', undefined],
      'pin_news_success_alert',
    ],
    [
      'none in place of one that only the page knows',
      { ...FOR_ALL, pinnedEnterpriseNewsId: 2 },
      undefined,
      [],
      undefined,
    ],
  ])('pins %s', async (_, request, dialogResult, sent, message, pinned = []) => {
    // Unpinning post 2 fails on purpose: its row still expects the pin to be sent and to succeed.
    const server = new FakeServer()
      .on('POST pin', () => ({ messageId: 5, pinned: true }))
      .fail('/2/unpin', 404)
      .on('pinnedStatus=PINNED', () =>
        pinned.map(messageId => ({ messageId, pinned: true, target: { enterprise: {} } })),
      );
    const notices = { addSnackBarNotification: vi.fn() };
    setUpClient({
      server,
      providers: [
        { provide: DialogService, useValue: { open: async () => dialogResult } },
        { provide: SnackBarNotificationService, useValue: notices },
      ],
    });
    await TestBed.inject(NewsPinningService).pin(request);
    // Leaves out the GET for the pinned posts and cuts each address down to its end, such as
    // `/5/pin`. A null body becomes undefined, as the rows have it.
    const requests = server.requests
      .filter(({ method }) => method === 'POST')
      .flatMap(({ url, body }) => [url.replace(/.*(?=\/\d+\/)/, ''), body ?? undefined]);
    expect(requests).toEqual(sent);
    expect(notices.addSnackBarNotification.mock.calls).toEqual(message ? [[{ message }, 'success']] : []);
  });

  it.each([
    ['once for two clicks', false, 1],
    ['nobody who has gone to another page meanwhile', true, 0],
  ])('asks %s whether to replace the pinned post', async (_, isLeft, questions) => {
    const server = new FakeServer();
    // Held until the test answers, which keeps both calls waiting before the question.
    const pinned = server.hold('pinnedStatus=PINNED');
    const dialogs = { open: vi.fn().mockResolvedValue(undefined) };
    setUpClient({ server, providers: [{ provide: DialogService, useValue: dialogs }] });
    const pinning = TestBed.inject(NewsPinningService);
    // Neither is awaited here: the second must start while the first still waits, as both run
    // under the same `once` name.
    const clicks = [pinning.pin(FOR_ALL), pinning.pin(FOR_ALL)];
    if (isLeft) {
      // The start of a navigation ends the wait for the list, so the answer below comes too late
      // to open the dialog.
      await TestBed.inject(Router).navigateByUrl('/');
    }
    pinned.forEach(request => request.answer([{ messageId: 3, pinned: true, target: { enterprise: {} } }]));
    // Both promises must settle before counting, also where no question was asked.
    await Promise.all(clicks);
    expect(dialogs.open).toHaveBeenCalledTimes(questions);
  });
});
