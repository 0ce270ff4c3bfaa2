/*
 * Lists, creates, changes, copies and deletes the contents of the library, and exports the results
 * of a test. Handlers fetch their target through managedContent or managedLearning and then work
 * directly on the shared learning state. Creating and updating both pass the request through
 * sentFields, which drops what a client may not set and resolves media to stored records. Deleting
 * one content or many ends in the same function, which checks everything before it changes
 * anything.
 */
import { learningOperations } from '../../../../src/app/api/learning/learning.operations';
import type { AppPublicDTO } from '../../../../src/app/api/model/app-public-dto';
import type { LearningContentListItem } from '../../../../src/app/api/model/learning-content-list-item';
import type { MediaDTO } from '../../../../src/app/api/model/media-dto';
import { quizManagementOperations } from '../../../../src/app/api/quiz-management/quiz-management.operations';
import { answer, type Route } from '../../../core/area';
import type { Call } from '../../../core/call';
import { matches } from '../../../core/query';
import { refuse } from '../../../core/refusal';
import { tableAnswer } from '../../../files/spreadsheets';
import { audit } from '../../audit/trail';
import { record } from '../../media';
import { totalPointsOf } from '../contents';
import type { Content } from '../model';
import { linkedContents, standingOf } from '../progress';
import {
  addContent,
  contentWithId,
  managedContent,
  managedLearning,
  ownFieldsOf,
  statusOf,
  toApp,
} from './records';

type Listed = LearningContentListItem['learningContent'];

/**
 * Each value is a text, since the list compares them with localeCompare. The keys are the accepted
 * values of `sortField`.
 */
const SORT_VALUES: Record<string, (content: Listed) => string> = {
  CREATION_DATE: ({ timestamp }) => timestamp,
  EXTERNAL_ID: ({ externalId }) => externalId ?? '',
  TITLE: ({ title }) => title,
  CREATOR: ({ creatorScreenName }) => creatorScreenName,
};

/** What an editor may send along without it being taken. */
const IGNORED = [
  'appId',
  'contentType',
  'status',
  'creatorId',
  'creatorScreenName',
  'creatorAvatar',
  'lotListIds',
  'durationInMinutes',
];

export const contentRoutes: Route[] = [
  ...answer(learningOperations, { getLearningContentsUsingGET: list }),
  ...answer(quizManagementOperations, {
    getGameUsingGET: call => toApp(call.company, managedContent(call)),
    // sentFields leaves the type out, as an update may not change it, so it is read from the body
    // here. A missing or empty title is refused.
    createGameUsingPOST: call => {
      const { title = '', ...fields } = sentFields(call);
      const contentType = call.body<AppPublicDTO>().contentType ?? refuse(400);
      return toApp(call.company, addContent(call, { ...fields, title: title || refuse(400), contentType }));
    },
    updateGameUsingPOST: call => {
      const content = managedContent(call);
      // Object.assign also copies fields that are present with the value undefined, and this is
      // how sentFields clears a stored value.
      Object.assign(content, sentFields(call, content));
      audit(call, 'UPDATED', 'LEARNING_CONTENT', content.title, { appId: content.appId });
      return toApp(call.company, content);
    },
    duplicateGameUsingPOST: call => {
      // `files` is taken out before the deep copy and handed to the copy as it is, while
      // everything else is cloned so that editing the copy leaves the source alone.
      const { files, ...source } = managedContent(call);
      // The external id is dropped because no two contents may share one.
      const copy = { ...structuredClone(source), files, externalId: undefined };
      // The ending has 7 characters, so the new title stays within 83 + 7 = 90.
      return toApp(call.company, addContent(call, { ...copy, title: `${source.title.slice(0, 83)} (copy)` }));
    },
    deleteGameUsingPOST: call => remove(call, [managedContent(call)]),
    // All ids are turned into contents before remove is called, so a lookup that fails leaves the
    // library as it was.
    deleteGamesUsingPOST: call =>
      remove(
        call,
        (call.body<number[]>() as number[]).map(id => managedContent(call, id)),
      ),
    generateReportUsingGET: testResults,
  }),
];

function list(call: Call): LearningContentListItem[] {
  const { company, query } = call;
  const learning = managedLearning(call);
  // An empty sortField means the creation date; an unknown one is refused.
  const valueOf = SORT_VALUES[query.text('sortField') || 'CREATION_DATE'] ?? refuse(400);
  // Anything but ASC sorts downwards, also no order at all.
  const direction = query.text('order') === 'ASC' ? 1 : -1;
  // The linked contents are worked out once per module here, not again for each content below.
  const modules = [...learning.modules.values()].map(module => ({
    ...module,
    linked: linkedContents(learning, module),
  }));
  const rows = [...learning.contents.values()].map(content => {
    const { appId, externalId, title, contentType, startTimestamp, isTest = false, createdAt } = content;
    const creatorScreenName = company.people.get(content.creatorId)?.screenName ?? '';
    return {
      learningContent: {
        appId,
        externalId,
        title,
        contentType,
        startTimestamp,
        isTest,
        creatorScreenName,
        status: statusOf(content),
        timestamp: createdAt,
      },
      modules: modules
        .filter(({ linked }) => linked.includes(content))
        .map(({ code, title }) => ({ code, title })),
    };
  });
  // A row must meet all conditions. The module text is tried on the code and title of every linked
  // module, the creation date only has to be the beginning of the timestamp, and an empty status
  // lets every status through.
  const found = rows.filter(
    ({ learningContent: content, modules }) =>
      matches(query.text('externalId'), content.externalId) &&
      matches(query.text('title'), content.title) &&
      matches(query.text('creator'), content.creatorScreenName) &&
      matches(query.text('module'), '', ...modules.flatMap(({ code, title }) => [code, title])) &&
      content.timestamp.startsWith(query.text('creationDate')) &&
      ['', content.status].includes(query.text('status')),
  );
  // Equal values are ordered by appId, which keeps the pages stable. The direction covers this
  // too: two equal titles with ids 4 and 9 come as 4, 9 upwards and 9, 4 downwards.
  return query.page(
    found.sort(
      ({ learningContent: a }, { learningContent: b }) =>
        direction * (valueOf(a).localeCompare(valueOf(b)) || a.appId - b.appId),
    ),
  );
}

/** What a request changes. Fields that it leaves out stay, also those of a chatbot. */
function sentFields(call: Call, content?: Content): Partial<Content> {
  const sent = ownFieldsOf(call.body<AppPublicDTO>());
  const other = contentWithId(managedLearning(call), sent.externalId ?? '');
  // On an update the content itself may hold the id already, which is no conflict. On creation
  // there is no content to compare with, so any holder of the id is one.
  if (other && other !== content) {
    refuse(400, { errorCode: 'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS' });
  }
  // Takes only the id from the sent media and looks up the company's own record of it; media
  // without an id becomes undefined.
  const stored = (media?: MediaDTO) => (media?.mediaUUID ? record(call.company, media.mediaUUID) : undefined);
  // Chatbot settings are merged one level deeper than the rest: Object.assign would replace the
  // stored chatbot as a whole and lose the settings the request leaves out. A sent temperature is
  // turned into a number.
  const { logo, roleplayChatbotDTO: bot } = sent;
  // The order of the spreads matters. First come the cleared fields, then the sent ones that may
  // fill them again, then the logo and the chatbot, which replace their raw forms from the
  // request.
  return {
    // The details come as a whole, and so does the way to a Taskbase content: what is missing there was removed.
    ...('isBonusContent' in sent && { durationInSeconds: undefined, bonusContentEndDate: undefined }),
    ...((sent.taskbaseContentDTO || sent.launchUrl) && {
      taskbaseContentDTO: undefined,
      launchUrl: undefined,
    }),
    ...Object.fromEntries(Object.entries(sent).filter(([field]) => !IGNORED.includes(field))),
    ...(logo && { logo: stored(logo) }),
    ...(bot && {
      roleplayChatbotDTO: {
        ...content?.roleplayChatbotDTO,
        ...bot,
        ...(bot.botAvatar && { botAvatar: stored(bot.botAvatar) }),
        ...(bot.attachedMedia && { attachedMedia: bot.attachedMedia.flatMap(one => stored(one) ?? []) }),
        ...(bot.temperature && { temperature: Number(bot.temperature) }),
      },
    }),
  };
}

/** All of them, or none when one is locked or unlocks a content that stays. */
function remove(call: Call, doomed: Content[]): void {
  const { contents, modules, attempts } = managedLearning(call);
  const ids = doomed.map(({ appId }) => appId);
  // Tied means that exactly one of a pair is to go. If content 5 unlocks through content 3,
  // deleting 3 alone or 5 alone is refused, while deleting both passes.
  const isTied = ({ appId, unlockCondition }: Content) =>
    unlockCondition && ids.includes(appId) !== ids.includes(unlockCondition.learningContentId);
  // Looks through all contents, since the one that stays may hold the condition, and does so
  // before the first change.
  if ([...contents.values()].some(isTied)) {
    refuse(400, { errorCode: 'LEARNING_CONTENT_LINKED_TO_UNLOCK_CONDITION' });
  }
  // Modules and their sections each keep their own list of content ids, so both are cleared of the
  // deleted ones.
  for (const holder of [...modules.values()].flatMap(module => [module, ...module.sections])) {
    holder.contentIds = holder.contentIds.filter(id => !ids.includes(id));
  }
  // The attempts are kept by content id in a map of their own and have to be removed along with
  // the content.
  for (const { appId, title } of doomed) {
    contents.delete(appId);
    attempts.delete(appId);
    audit(call, 'DELETED', 'LEARNING_CONTENT', title, { appId });
  }
}

function testResults(call: Call) {
  const [learning, content] = [managedLearning(call), managedContent(call)];
  const rows = [...call.company.people.values()].flatMap(({ userId, screenName, email }) => {
    // People without a best attempt give no row. The cells follow the header row below.
    const { best, points, playCount, playSuccess } = standingOf(learning, content, userId);
    return best
      ? [[screenName, email, playCount, points, totalPointsOf(content), playSuccess, best.finishedAt]]
      : [];
  });
  return tableAnswer('results.xlsx', [
    ['Name', 'E-mail', 'Attempts', 'Points', 'Of', 'Result', 'Finished'],
    ...rows,
  ]);
}
