/*
 * Lets editors change what a content consists of: its levels and their items, the scenario of an
 * SBL content, and its study recommendations. Most changes pass through draft, which admits only a
 * content of the right type that is still a draft; updating an item has its own, finer rule. Items
 * are rebuilt from the request by sentItem and placed by put, which keeps each level in order.
 * Recommendations live apart from the contents, in a state of their own per company.
 */
import type { ItemPublicDTO } from '../../../../src/app/api/model/item-public-dto';
import type { MediaDTO } from '../../../../src/app/api/model/media-dto';
import type { QuizStudyRecommendationDTO } from '../../../../src/app/api/model/quiz-study-recommendation-dto';
import type { ScenarioBasedLearningContentDTO } from '../../../../src/app/api/model/scenario-based-learning-content-dto';
import { quizManagementOperations } from '../../../../src/app/api/quiz-management/quiz-management.operations';
import { answer, type Route } from '../../../core/area';
import type { Call } from '../../../core/call';
import { stateOf } from '../../../core/company';
import { refuse } from '../../../core/refusal';
import { record } from '../../media';
import { isQuestion, itemsOf, levelsFor, rightOptions } from '../contents';
import type { Content, Level } from '../model';
import { managedContent, statusOf } from './records';

/** By content, then by their own id. */
const recommendationsOf = stateOf(() => new Map<number, Map<number, QuizStudyRecommendationDTO>>());

/** What the quiz editor writes into a content: levels, items, a scenario. */
export const levelRoutes: Route[] = answer(quizManagementOperations, {
  getLotUsingGET: call => levelIn(managedContent(call), call.id('lotId')),
  createLotUsingPOST: call => {
    // `levels` is the content's own list, so the push below changes the content itself.
    const { levels, appId: gameId } = draft(call, 'TRELVA');
    // Levels count from 1, whereas items count from 0.
    const [lotId, sequence] = [call.company.newId(), levels.length + 1];
    const level = { lotId, gameId, title: sentTitle(call), sequence, itemList: [] };
    levels.push(level);
    return level;
  },
  // Changes the stored level in place and returns it.
  editLotUsingPOST: call =>
    Object.assign(levelIn(draft(call, 'TRELVA'), call.id('lotId')), { title: sentTitle(call) }),
  deleteLotUsingPOST: call => {
    const content = draft(call, 'TRELVA');
    const deleted = levelIn(content, call.id('lotId'));
    // The player knows the last level by its number, so there are no gaps.
    content.levels = content.levels
      .filter(level => level !== deleted)
      .map((level, place) => ({ ...level, sequence: place + 1 }));
  },

  getItemUsingGET: call => itemIn(managedContent(call), call.id('itemId')),
  createItemUsingPOST: call => {
    const content = draft(call, 'TRELVA');
    // The type is settled at creation; later updates keep the stored one.
    const { lotId, itemType = refuse(400) } = call.body<ItemPublicDTO>();
    const level = levelIn(content, lotId);
    // The number of items so far puts the new one at the end, unless the request sends a sequence
    // of its own.
    const place = { gameId: content.appId, lotId: level.lotId, sequence: level.itemList.length };
    return put(level, sentItem(call, { ...place, itemId: call.company.newId(), itemType }));
  },
  updateItemUsingPOST: call => {
    const content = managedContent(call);
    const item = itemIn(content, call.id('itemId'));
    const status = statusOf(content);
    // A scheduled content takes no change to its items. While it is being played, its questions
    // are fixed, but other items may still be edited.
    if (status === 'SCHEDULED' || (status === 'PLAY' && isQuestion(item))) {
      refuse(409);
    }
    // In a content that has ended, only the order changes.
    const { sequence = item.sequence } = call.body<ItemPublicDTO>();
    // For the remaining statuses the stored item is copied and only its sequence is replaced,
    // whatever else was sent.
    const isEditable = status === 'DRAFT' || status === 'PLAY';
    return put(levelIn(content, item.lotId), isEditable ? sentItem(call, item) : { ...item, sequence });
  },
  deleteItemUsingPOST: call => {
    const content = draft(call, 'TRELVA');
    const item = itemIn(content, call.id('itemId'));
    const level = levelIn(content, item.lotId);
    // The other items keep their numbers, so gaps may arise: after removing 1 from 0, 1, 2 there
    // remain 0 and 2. Only the order of the numbers matters.
    level.itemList = level.itemList.filter(one => one !== item);
    return item;
  },

  getContentUsingGET: call => managedContent(call, call.id('quizId')).scenario ?? {},
  replaceContentUsingPOST: call => {
    const content = draft(call, 'SBL', call.id('quizId'));
    const { question, introductionVideo, answers = [] } = call.body<ScenarioBasedLearningContentDTO>();
    // A scenario needs a question and two to four answers, at least one of them correct.
    if (
      !question ||
      answers.length < 2 ||
      answers.length > 4 ||
      !answers.some(({ isCorrect }) => isCorrect)
    ) {
      refuse(400);
    }
    // The introduction and every answer need a video: none at all gives 400, and media whose mime
    // does not begin with video/ gives 415.
    const videoOf = (sent?: MediaDTO) => {
      const video = sentMedia(call, sent) ?? refuse(400);
      return video.mime?.startsWith('video/') ? video : refuse(415);
    };
    content.scenario = {
      question,
      introductionVideo: videoOf(introductionVideo),
      answers: answers.map(({ answer, isCorrect, video }) => ({ answer, isCorrect, video: videoOf(video) })),
    };
    // Runs after the scenario is set, so the levels are derived from a content that already holds
    // it.
    content.levels = levelsFor(content, () => call.company.newId());
  },

  getRecommendationsUsingGET: call => [...recommendationsFor(call).values()],
  createRecommendationUsingPOST: call => recommend(call, call.company.newId()),
  updateRecommendationUsingPOST: call => {
    const id = call.id('recommendationId');
    // recommend stores under any id it is given, so an unknown one has to be turned away here.
    return recommendationsFor(call).has(id) ? recommend(call, id) : refuse(404);
  },
  // Map.delete returns false for an unknown id, which leads to the 404; `void` discards the true
  // of a success.
  deleteRecommendationUsingPOST: call =>
    void (recommendationsFor(call).delete(call.id('recommendationId')) || refuse(404)),
});

/** What learners may have played already is not rebuilt. */
function draft(call: Call, type: Content['contentType'], appId?: number): Content {
  const content = managedContent(call, appId);
  if (content.contentType !== type) {
    refuse(400);
  }
  return statusOf(content) === 'DRAFT' ? content : refuse(409);
}

/**
 * An absent id matches no level and is refused like an unknown one.
 */
const levelIn = ({ levels }: Content, id?: number | null) =>
  levels.find(({ lotId }) => lotId === id) ?? refuse(404);

const itemIn = (content: Content, id: number) =>
  itemsOf(content).find(({ itemId }) => itemId === id) ?? refuse(404);

/**
 * A title of blanks alone is empty after trimming and is refused.
 */
const sentTitle = (call: Call) => call.body<Level>().title?.trim() || refuse(400);

/**
 * Adds or replaces, as any item with the same id is taken out first. The item is appended before
 * the stable sort, so on an equal sequence it lands behind the others: a new item with 2 next to 0
 * and 2 comes last.
 */
function put(level: Level, item: ItemPublicDTO): ItemPublicDTO {
  level.itemList = [...level.itemList.filter(({ itemId }) => itemId !== item.itemId), item].sort(
    (one, other) => one.sequence - other.sequence,
  );
  return item;
}

/** The item that was sent; its ids and its type are the server's. */
function sentItem(call: Call, { itemId, gameId, lotId, itemType, sequence }: ItemPublicDTO): ItemPublicDTO {
  const sent = call.body<ItemPublicDTO>();
  // Fields are picked one by one, so anything else in the request is left behind. The sequence
  // falls back to the place the caller gave.
  const item = {
    itemId,
    gameId,
    lotId,
    itemType,
    sequence: sent.sequence ?? sequence,
    duration: sent.duration,
  };
  // An item that is no question consists of its attachment and must have one.
  if (!isQuestion(item)) {
    const attachment = sentMedia(call, sent.attachment) ?? refuse(400);
    return { ...item, title: sent.title, details: sent.details, attachment };
  }
  const { question, options = [], caPos, caPoses, points, bonus, explanationAfterSubmit } = sent;
  // Only the answer field that fits the type is kept, a single place or a list of places.
  const written = {
    ...item,
    ...{ question, options, points, bonus, explanationAfterSubmit },
    ...(itemType === 'ITEM_4OPT' ? { caPos } : { caPoses }),
    image: sentMedia(call, sent.image),
    explanationMedia: sentMedia(call, sent.explanationMedia),
  };
  // At least one answer must be right, and each right place must hold an option with text. With
  // two options, place 2 finds nothing and the item is refused.
  const right = rightOptions(written);
  return question && right.length && right.every(place => options[place]) ? written : refuse(400);
}

/** A link is kept as it comes; a file must be one that was uploaded. */
function sentMedia({ company }: Call, media?: MediaDTO | null): MediaDTO | undefined {
  const isLink = media?.mediaLocation === 'YOUTUBE' || media?.mediaLocation === 'VIMEO';
  return isLink ? media : media ? record(company, media.mediaUUID) : undefined;
}

/**
 * Creates the content's map at first use, so callers always get one they can write to. Every call
 * goes through managedContent first.
 */
function recommendationsFor(call: Call): Map<number, QuizStudyRecommendationDTO> {
  const [all, { appId }] = [recommendationsOf(call.company), managedContent(call)];
  return all.get(appId) ?? all.set(appId, new Map()).get(appId)!;
}

function recommend(call: Call, id: number): QuizStudyRecommendationDTO {
  // The id comes after the body, so an id sent by the client cannot replace it.
  const recommendation = { ...call.body(), id };
  recommendationsFor(call).set(id, recommendation);
  return recommendation;
}
