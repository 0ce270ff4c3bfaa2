/*
 * Sets up the conversation page for tests, with a fake server that answers for channels 7 and 8.
 * Tests build a history from said(), hand it to openConversation(), and get back the page with
 * extra helpers that read the DOM or act on it. The helpers that act settle the page before they
 * resolve, so a test can check the outcome right after awaiting them.
 */
import { ChannelMessageDTO } from '@app/api/model/channel-message-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { FakeServer } from '@testing/fake-server';
import { ViewHarness } from '@testing/harnesses';
import { PageSetUp, openPage } from '@testing/page';
import { provideChatState } from '../../state';
import { ChatMessagesContainerComponent } from './chat-messages-container.component';

export const ANN = { userId: 1, screenName: 'Ann' } as UserProfileDTO;
export const BEN = { userId: 2, screenName: 'Ben' } as UserProfileDTO;

/** Ben's message in channel 7; the higher its id, the later it was written. */
export function said(messageId: number, special: Partial<ChannelMessageDTO> = {}): ChannelMessageDTO {
  // The id serves as the minute, so 5 gives 10:05 local time and 65 rolls over to 11:05.
  const timestamp = new Date(2026, 2, 2, 10, messageId).toISOString();
  return {
    messageId,
    channelId: 7,
    messageType: 'CHAT',
    message: `text ${messageId}`,
    user: BEN,
    timestamp,
    ...special,
  };
}

/**
 * The profile is spread last and only one level deep: a given "users" replaces the whole list.
 */
export function withHistory(history: ChannelMessageDTO[], channelId = 7, profile = {}) {
  const channel = { channelId, channelType: 'CHAT_P2P' };
  return {
    history,
    details: { channel, users: [ANN, BEN], userCount: 2, hasActiveMembers: true, ...profile },
  };
}

/** Opens Ann's channel 7 with Ben; channel 8 is empty. */
export async function openConversation(
  history: ChannelMessageDTO[],
  { profile = {}, ...setUp }: PageSetUp & { profile?: object } = {},
) {
  const server = new FakeServer()
    .on('/7/details_with_history', () => withHistory(history, 7, profile))
    .on('/8/details_with_history', () => withHistory([], 8));
  // A test's own setup is spread last, so its "providers" would replace the chat state here, not
  // add to it.
  const page = await openPage('/messages/7', {
    routes: [{ path: 'messages/:channelId', component: ChatMessagesContainerComponent }],
    providers: [provideChatState()],
    server,
    isLarge: true,
    ...setUp,
  });
  await page.settle();
  // The cast hides a null, so a selector without a match fails only where its result is used.
  const find = <Found extends HTMLElement>(selector: string) =>
    page.host.querySelector<Found>(selector) as Found;

  return Object.assign(page, {
    bubbles: () => page.texts('.bubble'),
    written: () => find<HTMLTextAreaElement>('textarea').value,
    chips: () => page.texts('trelva-attachment .ellipsis'),
    frames: (type: string) => page.socket.sent.filter(({ messageType }) => messageType === type),

    /** The message under the pointer. */
    pointAt: async (messageId: number | string) => {
      const message = find(`#message-${messageId}`);
      // The message component makes its hover buttons on the first such event.
      message.dispatchEvent(new Event('pointermove'));
      await page.settle();
      return new ViewHarness(message);
    },

    choose: async (files: File[], input = find('[type=file]')) => {
      // An own property shadows the browser's accessor, which takes no plain array; "configurable"
      // lets a later call define it again.
      Object.defineProperty(input, 'files', { configurable: true, value: files });
      input.dispatchEvent(new Event('change'));
      await page.settle();
    },
  });
}
