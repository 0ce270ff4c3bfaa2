/*
 * Drives polls through whole pages against a fake server: voting in a conversation, making a poll,
 * voting from the channel's list and reading the report. The tests check what the user sees as
 * well as the requests that were sent. Where a test registers no reply for a request, it counts on
 * that request failing, and later registers one if the retry should succeed.
 */
import { ChatPoll } from '@app/api/model/chat-poll';
import { FakeServer } from '@testing/fake-server';
import { openPage } from '@testing/page';
import { ANN, openConversation, said } from '../conversation/pages/conversation.harness';
import { ChatSidePollsComponent } from './pages/chat-side-polls.component';
import { POLL_REPORT_ROUTES } from './polls.routes';

/**
 * The first number counts votes for Soup, the second for Salad, and answeredCount is their sum:
 * [2, 1] makes 3 of 9. As caPos is 1, a vote for Salad goes out as correct. Without answerIndex
 * the user has not voted yet.
 */
function lunch(votes: number[], answerIndex?: number): ChatPoll {
  return {
    appId: 5,
    item: { itemId: 50, itemType: 'EMB_ITEM_4OPT', question: 'Lunch?', options: ['Soup', 'Salad'], caPos: 1 },
    statistics: { aggregateResponses: votes, answeredCount: votes[0]! + votes[1]!, totalAnswerCount: 9 },
    responseItem: answerIndex === undefined ? undefined : { answerIndex },
    timestamp: '2026-03-02T10:00:00',
    creatorId: 2,
    creatorScreenName: 'Ben',
  };
}

describe('a poll in a conversation', () => {
  it('shows a member the votes only after their own, which may fail first', async () => {
    const page = await openConversation([said(1, { message: '', attachedApp: lunch([2, 0]) })]);
    await page.press('Salad');
    await page.expectNotice('record_or_link_gone');
    // The failed vote must be taken back, or the ballot would stay locked for the second try.
    expect(page.texts('[aria-checked=true]')).toEqual([]);

    page.server.on('/5/respond/7/channel', () => undefined);
    // Both clicks come before the page settles. Only the first may count.
    ['Salad', 'Soup'].forEach(answer => page.button(answer)!.click());
    await page.settle();
    // The votes appear through this message and not through the reply to the request, which is
    // empty.
    page.socket.receive(said(1, { message: '', attachedApp: lunch([2, 1], 1), pollResponse: true }));
    await page.settle();

    const vote = {
      appId: 5,
      responseItem: { itemId: 1, itemType: 'EMB_ITEM_4OPT', answerIndex: 1, wasCorrect: true },
    };
    // Two requests for Salad: the failed one and the retry. The click on Soup sent nothing.
    expect(page.server.sent('/respond/')).toEqual([vote, vote]);
    // Two of three votes round to 67%, one of three to 33%.
    expect(page.texts('[role=radio]')).toEqual(['Soup 67% (2)', 'Salad 33% (1)']);
    expect(page.texts('[aria-checked=true] .answer')).toEqual(['Salad']);
    expect(page.button('view_poll_report')).toBeUndefined();
  });

  it('takes what the server holds when only the answer to a vote was lost', async () => {
    const page = await openConversation([said(1, { message: '', attachedApp: lunch([2, 0]) })]);
    // Status 0 stands for a request without any response. The details already contain the vote, so
    // the user must see it as cast and get no notice.
    page.server.fail('/5/respond/7/channel', 0).on('/5/details/7/channel', () => lunch([2, 1], 1));

    await page.press('Salad');

    expect(page.texts('[aria-checked=true]')).toEqual(['Salad']);
    expect(page.notice()).toBeUndefined();
  });

  it('shows its author the leading answer from the first vote on', async () => {
    // Ann is the author here, so no vote of her own is needed to see the results.
    const announce = (votes: number[]) => said(1, { user: ANN, message: '', attachedApp: lunch(votes) });
    const page = await openConversation([announce([0, 0])]);
    // With no votes at all even the author sees the bare answers.
    expect(page.texts('[role=radio]')).toEqual(['Soup', 'Salad']);

    // One of one vote is 100%, three of four are 75%. The lead moves from Soup to Salad with the
    // second message.
    for (const [votes, leading] of [
      [[1, 0], 'Soup 100% (1)'],
      [[1, 3], 'Salad 75% (3)'],
    ] as const) {
      page.socket.receive({ ...announce([...votes]), pollResponse: true });
      await page.settle();
      expect(page.texts('.leading')).toEqual([leading]);
    }

    await page.press('download_poll_as_excel');
    await page.expectNotice('record_or_link_gone');
  });
});

describe('a new poll', () => {
  // Opens the dialog from the conversation and fills in the question and the first answer, which
  // makes the form valid. The text for the answers is supplied so that each field can be found by
  // its number, as in "Answer 1".
  async function openDialog() {
    const page = await openConversation([], { texts: { item_4opt_mc_answer: 'Answer {{index}}' } });
    await page.press('attach');
    await page.press('chat_create_quiz');
    const dialog = await page.dialog();
    await dialog.type('action_question_placeholder', 'Lunch?');
    await dialog.type('Answer 1', 'Soup');
    return { page, dialog };
  }

  // The long texts exceed their limits of 180 and 60 by one character. The single space checks
  // that a blank question counts as missing.
  it.each([
    ['action_question_placeholder', 'x'.repeat(181), 'text_limit_error'],
    ['action_question_placeholder', ' ', 'action_question_required'],
    ['Answer 1', 'x'.repeat(61), 'text_limit_error'],
    ['Answer 1', '', 'answer_is_required'],
  ])('cannot be made with a wrong "%s" (%#)', async (field, text, error) => {
    const { dialog } = await openDialog();

    await dialog.type(field, text);

    expect(dialog.text('mat-error')).toContain(error);
    expect(dialog.button('create')).toHaveProperty('disabled', true);
  });

  it('has four answers at most, and always its first', async () => {
    const { dialog } = await openDialog();

    // One answer is there from the start, so three more reach the limit of four and the button for
    // adding disappears.
    for (let added = 0; added < 3; added++) {
      await dialog.press('action_add_new_answer');
    }

    expect(dialog.button('action_add_new_answer')).toBeUndefined();
    expect([1, 2, 3, 4].map(index => !!dialog.button(`delete Answer ${index}`))).toEqual([
      false,
      true,
      true,
      true,
    ]);
  });

  it('stays while it is saved and after a failure, and keeps its files in their order', async () => {
    const { page, dialog } = await openDialog();
    // The uploads are held back so that the test decides when and in which order they finish.
    const uploads = page.server.on('/create/7/channel', () => lunch([0, 0])).hold('/7/media/upload');
    const files = ['a.pdf', 'b.pdf'].map(name => new File(['x'], name));
    // Each attempt uploads both files: the first makes uploads 0 and 1, the second 2 and 3.
    await page.choose(files, dialog.host.querySelector<HTMLElement>('[type=file]')!);

    await dialog.press('create');
    expect([dialog.button('close'), dialog.button('cancel')]).toMatchObject([
      { disabled: true },
      { disabled: true },
    ]);
    // One failed upload is enough to fail the whole attempt.
    uploads[0]!.fail();
    await page.expectNotice('server_error');
    await dialog.press('create');
    // The second file finishes before the first, yet the poll must list them as they were chosen.
    uploads[3]!.answer({ mediaUUID: 'b' });
    await page.settle();
    uploads[2]!.answer({ mediaUUID: 'a' });
    await vi.waitFor(() => expect(dialog.isOpen()).toBe(false));

    // There is a single request, since the first attempt broke off before the poll was created.
    expect(page.server.sent('/create/')).toEqual([
      {
        attachedMedia: [{ mediaUUID: 'a' }, { mediaUUID: 'b' }],
        item: { itemType: 'EMB_ITEM_4OPT', question: 'Lunch?', options: ['Soup'] },
      },
    ]);
    // The new poll is announced in the channel by its id.
    expect(page.frames('CHAT')).toMatchObject([{ channelId: 7, attachedAppId: 5 }]);
  });
});

describe("a channel's list of polls", () => {
  // The list has no reply at first, so it is loaded by "try again" once one is registered. The
  // poll then opens from its unanswered entry with the votes [1, 2].
  async function openDetails() {
    const page = await openConversation([], {
      routes: [{ path: 'messages/:channelId', component: ChatSidePollsComponent }],
    });
    page.server.on('/7/apps/list?page=0', () => [lunch([1, 2])]).on('/5/respond/7/channel', () => undefined);
    await page.press('try_again');
    await page.press(/Lunch.*action_unanswered/);
    return { page, dialog: await page.dialog() };
  }

  it('takes a vote in the details of one', async () => {
    const { page, dialog } = await openDetails();
    // These counts are higher than the old ones plus one vote, which shows that the server's
    // result replaces the local one.
    page.server.on('/5/details/7/channel', () => lunch([3, 2], 0));

    ['Soup', 'Salad'].forEach(answer => dialog.button(answer)!.click());
    await page.settle();

    // Only the first click was sent. Soup is at position 0 and caPos is 1, hence wasCorrect is
    // false.
    expect(page.server.sent('/respond/')).toMatchObject([
      { responseItem: { itemId: 5, answerIndex: 0, wasCorrect: false } },
    ]);
    expect(dialog.texts('.tag, [role=radio]')).toEqual(['submitted_answer', 'Soup 60% (3)', 'Salad 40% (2)']);
    expect(page.text()).toContain('action_completed');
  });

  it('counts a vote whose new result cannot be loaded', async () => {
    const { page, dialog } = await openDetails();

    // The details have no reply here, so the vote succeeds but the request after it fails. The
    // vote is then added locally: [1, 2] becomes [2, 2], 50% each.
    await dialog.press('Soup');

    await page.expectNotice('record_or_link_gone');
    expect(dialog.texts('.tag, [role=radio]')).toEqual(['submitted_answer', 'Soup 50% (2)', 'Salad 50% (2)']);
    expect(page.text()).toContain('action_completed');
  });
});

describe('the report of a poll', () => {
  it('leads to the voters of an answer, page by page and sorted by the server', async () => {
    // Twenty voters fill one page exactly. The server returns none for the page after it.
    const voters = Array.from({ length: 20 }, (_, index) => ({ user: { screenName: `Voter ${index}` } }));
    const soup = { id: 3, title: 'Soup', count: 20, totalCount: 25, percentage: 80, leading: true };
    const server = new FakeServer()
      .on('/polls/5', () => ({ question: 'Lunch?', answeredCount: 25, optionSummary: [soup] }))
      .on('/polls/5/option/3', ({ urlWithParams }) => ({
        pollOption: soup,
        voters: urlWithParams.includes('page=0') ? voters : [],
      }));
    const page = await openPage('/poll/5', {
      routes: [{ path: 'poll/:id', children: POLL_REPORT_ROUTES }],
      server,
    });

    await page.press('Soup 80% (20)');
    const table = await page.table();
    expect(page.text('.option')).toContain('total_votes_for_this_answer: 20/25 (80%)');
    await table.press('next_page');
    expect(table.rows()).toEqual([]);
    await table.press('previous_page');
    await table.press('next_page');
    await table.press('voters');

    // The first four requests are the opening, next, previous and next again. Sorting by another
    // column then starts over at page 0.
    expect(server.asked('/option/').map(address => address.split('?')[1])).toEqual([
      ...[0, 1, 0, 1].map(number => `sortField=VOTE_TIME&order=DESC&page=${number}&pageSize=20`),
      'sortField=SCREEN_NAME&order=ASC&page=0&pageSize=20',
    ]);

    // The next answer's voters fail to load: nobody may take these for them.
    expect(table.rows()).toHaveLength(20);
    await page.goTo('/poll/5/vote/4');
    expect(table.rows()).toEqual([]);
    expect(page.text()).not.toContain('Soup');
  });
});
