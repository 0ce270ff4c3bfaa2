/*
 * Runs role plays between a learner and a scripted chat partner. Starting a lot opens a session
 * with its own channel; the first read of that channel brings the introduction, and each message
 * from the learner brings a reply. Ending the session sends an evaluation and an end message, and
 * records the level in the learner's play. The messages in the channel double as the session's
 * state: the scenario message shows that it was introduced, the end message that it is over.
 */
import { chatOperations } from '../../../src/app/api/chat/chat.operations';
import { quizLogicOperations } from '../../../src/app/api/quiz-logic/quiz-logic.operations';
import { roleplayChatbotOperations } from '../../../src/app/api/roleplay-chatbot/roleplay-chatbot.operations';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company, Person } from '../../core/company';
import { refuse } from '../../core/refusal';
import { chime } from '../../files/sound';
import { say } from '../chat/socket';
import { ownContent } from '../learning/learner';
import { levelToPlay, playOf, recordLevel } from '../learning/play';
import { PlayView } from '../learning/play-view';
import { store } from '../media';
import { messageOf, roleplayOf, startSession, turnsOf, type Session } from './sessions';

const TYPING_MS = 600;
const REPLIES = [
  'I see. But that doesn’t help me right now, does it?',
  'Well, that is kind of you. How long will it take?',
  'Thank you. I appreciate that you listened.',
];

/** A scripted partner in place of a language model. */
export const roleplay: Area = {
  routes: [
    ...answer(quizLogicOperations, {
      getNextPlayableLotForRoleplayChatbotUsingPOST: call => {
        const play = playOf(call);
        return startSession(call, play.content, levelToPlay(play));
      },
    }),
    ...answer(roleplayChatbotOperations, {
      getUserParametersUsingGET: call => {
        const { parameter = [] } =
          ownContent(call, call.id('learningContentId')).roleplayChatbotDTO ?? refuse(404);
        // Parameters for the system alone are held back, and options go out with their names only.
        // The matching values are put in by `introduce`.
        return {
          roleplayChatbotParameters: parameter
            .filter(({ responseMode }) => responseMode !== 'SYSTEM')
            .map(one => ({ ...one, options: one.options.map(({ name }) => ({ name })) })),
        };
      },
      endRolePlayChatSessionUsingPOST: endSession,
      createFeedbackUsingPOST: ({ company, me, id }) => {
        // Feedback is accepted only for a message in one of the person's own sessions; any other
        // id gets a 404.
        const own = [...roleplayOf(company).sessions.values()].filter(({ userId }) => userId === me.userId);
        if (
          !own.some(({ channel }) => channel.messages.some(({ messageId }) => messageId === id('messageId')))
        ) {
          refuse(404);
        }
      },
    }),
    ...answer(chatOperations, {
      getChannelMessageAudioUsingGET: ({ company, me, id }) => {
        const { channel } = sessionOf(company, me, id('channelId')) ?? refuse(404);
        const message =
          channel.messages.find(({ messageId }) => messageId === id('messageId')) ?? refuse(404);
        // The sound is made at the first request and kept on the message, so later requests get
        // the same file.
        return (message.speech ??= voice(company));
      },
    }),
  ],
  // The chat has stored and echoed these frames by now.
  hear: {
    // A channel can be read many times, but only the first read finds no scenario message and so
    // starts the introduction.
    SYSTEM_READ: (company, person, frame) => {
      const session = sessionOf(company, person, frame['channelId']);
      if (session && !messageOf(session, 'ROLEPLAY_SCENARIO_MESSAGE')) {
        introduce(company, session);
      }
    },
    CHAT: (company, person, frame) => {
      const session = sessionOf(company, person, frame['channelId']);
      if (session && !messageOf(session, 'ROLEPLAY_SESSION_END')) {
        // The learner's message is already stored, so there is at least one turn. Turn 1 takes the
        // first reply, and from turn 3 on the last one repeats: for turn 5, min(5, 3) - 1 is 2.
        // The reply is chosen before the delay, so a quick second message does not change it.
        const message = REPLIES[Math.min(turnsOf(session).length, REPLIES.length) - 1];
        afterTyping(company, session, () =>
          say(company, session.channel, session.bot, 'CHAT', {
            message,
            speech: frame['automaticVoiceMode'] ? voice(company) : undefined,
          }),
        );
      }
    },
  },
  control: {
    // Switches the partner's failure on or off. `afterTyping` reads the flag when the partner is
    // about to speak, so it also affects replies that are already on their way.
    chatbot: (company, { isBroken }) => void (roleplayOf(company).isBroken = !!isBroken),
  },
};

/**
 * A session of someone else is treated like one that does not exist, so callers answer both cases
 * alike.
 */
function sessionOf(company: Company, person: Person, channelId: unknown): Session | undefined {
  const session = roleplayOf(company).sessions.get(Number(channelId));
  return session?.userId === person.userId ? session : undefined;
}

const voice = (company: Company) =>
  store(company, { name: 'speech.wav', mime: 'audio/wav', data: chime(392, 440, 349) });

function introduce(company: Company, { channel, bot, script, values }: Session): void {
  // Fills each placeholder `${name}`. If the learner chose "angry" and that option has the value
  // "You are furious", the latter is inserted. A choice that is no option goes in as it was
  // written, no choice gives the first option's name, and a placeholder with neither stays as it
  // is.
  const fill = (text = '') =>
    text.replace(/\$\{([^}]+)\}/g, (all, name: string) => {
      const options = script.parameter?.find(one => one.name === name)?.options ?? [];
      const chosen = options.find(option => option.name === values[name]);
      return chosen?.value ?? values[name] ?? options[0]?.name ?? all;
    });
  if (script.generalInfoMessage) {
    say(company, channel, bot, 'ROLEPLAY_INFORMATION_MESSAGE', { message: fill(script.generalInfoMessage) });
  }
  // Sent even if the script has no text for it, because this message marks the session as
  // introduced.
  say(company, channel, bot, 'ROLEPLAY_SCENARIO_MESSAGE', {
    message: fill(script.scenarioMessage),
    attachedMedia: script.attachedMedia ?? [],
  });
}

/**
 * Shows the typing sign, waits, and then lets the partner speak. The signs go straight to the
 * learner's live connection, while `speak` uses `say` for the real message.
 */
function afterTyping(company: Company, { channel, bot, userId }: Session, speak: () => void): void {
  const mark = (messageType: string) =>
    company.live.send(userId, {
      messageType,
      channelId: channel.channelId,
      channelType: channel.type,
      user: bot,
    });
  mark('SYSTEM_TYPING');
  company.at(new Date(Date.now() + TYPING_MS).toISOString(), () => {
    mark('SYSTEM_STOP_TYPING');
    // When broken, `speak` is not run at all. For `endSession` this means no end message and no
    // recorded level, so the learner can try to end the session again.
    if (roleplayOf(company).isBroken) {
      say(company, channel, bot, 'ROLEPLAY_ERROR_MESSAGE', {
        message: 'Something went wrong. Please try again.',
      });
    } else {
      speak();
    }
  });
}

function endSession(call: Call): void {
  const { company, me } = call;
  const session = sessionOf(company, me, call.id('channelId')) ?? refuse(404);
  const { channel, bot } = session;
  const play = new PlayView(company, ownContent(call, session.contentId), me.userId);
  // Play and level are looked up during the request, so a refusal can still become its answer; in
  // the delayed part it would come too late.
  const level = levelToPlay(play);
  afterTyping(company, session, () => {
    // Two requests to end can both be waiting. The second one finds the end message of the first
    // and stops, so the level is recorded once.
    if (messageOf(session, 'ROLEPLAY_SESSION_END')) {
      return;
    }
    const turns = turnsOf(session);
    const hasApologised = turns.some(({ message }) => /sorry|apolog/i.test(message));
    const message = [
      '**Your evaluation**',
      `- Turns you took: ${turns.length}\n- ${hasApologised ? 'You apologised, which calmed your partner.' : 'An apology would have calmed your partner sooner.'}`,
      'Next time, repeat the complaint in your own words before you offer a solution.',
    ].join('\n\n');
    // Whole seconds, rounded up: 61.2 seconds give 62. The typing delay is included.
    const duration = Math.ceil((Date.now() - Date.parse(session.startTime)) / 1000);
    say(company, channel, bot, 'ROLEPLAY_EVALUATION_MESSAGE', { message });
    say(company, channel, bot, 'ROLEPLAY_SESSION_END', { duration });
    // A role play has no answers to questions, so the level is recorded with an empty list.
    recordLevel(call, play, level, []);
  });
}
