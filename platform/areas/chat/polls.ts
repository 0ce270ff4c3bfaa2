/*
 * Creates polls in a channel, takes votes and reports on them. A poll is kept in its channel's
 * list from the start, and a message may later carry the same object, so a vote shows in both
 * places at once. Members reach a poll through ownChannel and pollIn, and see only counts and
 * their own vote. The reports go through ownPoll instead, which searches all channels and lets
 * only the creator in.
 */
import { chatOperations } from '../../../src/app/api/chat/chat.operations';
import type { PollDTO } from '../../../src/app/api/model/poll-dto';
import type { PollResponseDTO } from '../../../src/app/api/model/poll-response-dto';
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { timeAgo } from '../../core/company';
import { card } from '../../core/profiles';
import { refuse } from '../../core/refusal';
import { tableAnswer } from '../../files/spreadsheets';
import { record } from '../media';
import { channelsOf, membersOf, ownChannel, toPoll, type Channel, type Poll } from './channels';
import { tellMembers } from './socket';

const MOST_OPTIONS = 4;

export const pollRoutes = [
  ...answer(chatOperations, {
    createEmbeddedGameFromChannelUsingPOST: call => {
      const channel = ownChannel(call);
      const { item, attachedMedia = [] } = call.body<PollDTO>();
      // Refuses a blank question, no options at all or more than four. It runs before an id is
      // taken or any media recorded.
      if (!item?.question?.trim() || !item.options?.length || item.options.length > MOST_OPTIONS) {
        refuse(400);
      }
      const poll: Poll = {
        appId: call.company.newId(),
        creatorId: call.me.userId,
        question: item.question,
        options: item.options,
        attachedMedia: attachedMedia.map(({ mediaUUID }) => record(call.company, mediaUUID)),
        timestamp: timeAgo(),
        votes: [],
      };
      // No message is sent here. The poll can already be opened and voted on before one carries
      // it.
      channel.polls.push(poll);
      return toPoll(call.company, channel, poll, call.me.userId);
    },
    getGameFromChannelUsingGET: call => {
      const channel = ownChannel(call);
      return toPoll(call.company, channel, pollIn(channel, call), call.me.userId);
    },
    listAppsOnChannelUsingGET: call => {
      const channel = ownChannel(call);
      // Newest first, on a copy, so that the channel's own list keeps its order.
      return call.query
        .page([...channel.polls].reverse())
        .map(poll => toPoll(call.company, channel, poll, call.me.userId));
    },
    respondEmbeddedGameFromChannelUsingPOST: vote,
    generatePollReportUsingGET: call => {
      const { poll } = ownPoll(call, call.id('pollId'));
      // One row for each vote, in the order they were cast, under a row of headings. A poll
      // without votes gives the headings alone.
      return tableAnswer('poll_report.xlsx', [
        ['Question', 'Voter', 'Answer', 'Time'],
        ...poll.votes.map(({ userId, answerIndex, timestamp }) => [
          poll.question,
          call.company.person(userId).screenName,
          poll.options[answerIndex],
          timestamp,
        ]),
      ]);
    },
  }),
  ...answer(reportingOperations, {
    getChatPollReportUsingGET: call => {
      // Only the creator gets past this line, which is why the caller's own card can serve as the
      // creator below.
      const { channel, poll } = ownPoll(call, call.id('appId'));
      return {
        creator: card(call.me),
        timestamp: poll.timestamp,
        question: poll.question,
        optionSummary: summaryOf(poll),
        answeredCount: poll.votes.length,
        totalCount: membersOf(call.company, channel).size,
      };
    },
    getChatPollOptionUsingGET: voters,
  }),
];

function pollIn({ polls }: Channel, call: Call): Poll {
  return polls.find(({ appId }) => appId === call.id('appId')) ?? refuse(404);
}

/** Who voted for what is for the poll's author alone. */
function ownPoll({ company, me }: Call, appId: number): { channel: Channel; poll: Poll } {
  // The reports carry a poll's id but no channel, so every channel is searched. A poll that is
  // found but belongs to somebody else gives 403, and 404 comes only after the last channel.
  for (const channel of channelsOf(company).values()) {
    const poll = channel.polls.find(one => one.appId === appId);
    if (poll) {
      return poll.creatorId === me.userId ? { channel, poll } : refuse(403);
    }
  }
  return refuse(404);
}

/** Everybody votes once. The poll's message then travels again. */
function vote(call: Call): void {
  const channel = ownChannel(call);
  const poll = pollIn(channel, call);
  const { userId } = call.me;
  // A missing answer becomes -1, which is no option and is refused below like any index out of
  // range. The first option is 0, so the default must not replace a zero.
  const answerIndex = call.body<PollResponseDTO>().responseItem?.answerIndex ?? -1;
  if (poll.options[answerIndex] === undefined || poll.votes.some(one => one.userId === userId)) {
    refuse(400);
  }
  poll.votes.push({ userId, answerIndex, timestamp: timeAgo() });
  // Compared as an object, not by id, so the message has to hold the very poll from the channel's
  // list. If no message carries it yet, the vote counts and nobody is told.
  const message = channel.messages.find(one => one.poll === poll);
  if (message) {
    tellMembers(call.company, channel, message, { pollResponse: true });
  }
}

/** An option's id is its place, counted from 1. */
function summaryOf({ options, votes }: Poll) {
  // An option nobody chose still gets its zero, so the counts line up with the options by index.
  const counts = options.map((_, index) => votes.filter(({ answerIndex }) => answerIndex === index).length);
  // Counts of 2, 1 and 0 give 67, 33 and 0 percent. Each is rounded by itself, so three equal
  // options give 33 each and 99 together. Without votes the divisor is 1 and all are 0. Options
  // that tie for the top all lead, but none does at zero.
  return counts.map((count, index) => ({
    id: index + 1,
    title: options[index]!,
    count,
    percentage: Math.round((100 * count) / (votes.length || 1)),
    leading: count > 0 && count === Math.max(...counts),
  }));
}

function voters(call: Call) {
  const { company, query } = call;
  const { poll } = ownPoll(call, call.id('appId'));
  // Option 1 is at index 0, so an id of 0 or one past the last option finds nothing and gives 404.
  const { id, title, count, percentage } = summaryOf(poll)[call.id('optionId') - 1] ?? refuse(404);
  // Anything but ASC sorts downwards, and anything but SCREEN_NAME sorts by time, so without
  // parameters the latest vote comes first.
  const direction = query.text('order') === 'ASC' ? 1 : -1;
  const byName = query.text('sortField') === 'SCREEN_NAME';
  const sorted = poll.votes
    .filter(({ answerIndex }) => answerIndex === id - 1)
    .map(({ userId, timestamp }) => ({ user: card(company.person(userId)), timestamp }))
    .sort(
      (one, other) =>
        direction *
        (byName
          ? one.user.screenName.localeCompare(other.user.screenName)
          : one.timestamp.localeCompare(other.timestamp)),
    );
  // The total counts the votes for all options, the number the percentage is based on, and not
  // only those for this one.
  return {
    pollOption: { title, count, percentage, totalCount: poll.votes.length },
    voters: query.page(sorted),
  };
}
