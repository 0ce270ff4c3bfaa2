/*
 * Manages what a module is made of: its sections, the contents linked to it or to them, and their
 * order, along with the lists from which contents are picked. Modules and sections share their
 * content handlers: `contentsOf`, `linkTo`, `unlinkFrom` and `orderIn` take a function that finds
 * the holder of the `contentIds` and return the handler for it. Contents stand either in the
 * module's own list or in its sections, so changes to the own list are refused once there are
 * sections. Whatever takes contents out runs through `remove`, so that locks are released
 * afterwards.
 */
import { learningOperations } from '../../../../src/app/api/learning/learning.operations';
import type { LearningSectionDTO } from '../../../../src/app/api/model/learning-section-dto';
import type { LinkedContentDTO } from '../../../../src/app/api/model/linked-content-dto';
import { answer } from '../../../core/area';
import type { Call } from '../../../core/call';
import { refuse } from '../../../core/refusal';
import { totalPointsOf } from '../contents';
import { managedLearning, searchedLearning, statusOf } from '../library/records';
import type { Content, Module, Section } from '../model';
import { linkedContents } from '../progress';
import { suggested } from './lists';
import { canBeLocked, keysFor, releaseLocks } from './locks';
import { moduleOf } from './records';

type HolderOf = (call: Call) => Module | Section;

const TITLE_LIMIT = 60;

/**
 * Searches just the module of the call, so the id of another module's section ends in a 404.
 */
const sectionOf = (call: Call) =>
  moduleOf(call).sections.find(({ id }) => id === call.id('sectionId')) ?? refuse(404);

/** A module has contents of its own only as long as it has no sections. */
const ownListOf = (call: Call) => (moduleOf(call).sections.length ? refuse(400) : moduleOf(call));

/**
 * Takes an array as well as an object with numbered keys: {"0": 12, "1": "15"} becomes [12, 15].
 * The conversion matters because the ids are later compared strictly with numbers.
 */
const sentIds = (call: Call) => Object.values(call.body<number[]>()).map(Number);

function toSection(call: Call, section: Section): LearningSectionDTO {
  const { id, title, startDate, endDate } = section;
  const statuses = linkedContents(managedLearning(call), section).map(statusOf);
  const count = (status: Content['status']) => statuses.filter(one => one === status).length;
  // `indexOf` compares by identity, so `section` must be the stored object; a copy would get the
  // sequence 0.
  return {
    ...{ id, title, startDate, endDate },
    sequence: moduleOf(call).sections.indexOf(section) + 1,
    publishedCount: count('PLAY'),
    scheduledCount: count('SCHEDULED'),
    unpublishedCount: count('CANCELLED'),
    draftedCount: count('DRAFT'),
  };
}

function readSection(call: Call) {
  const { title = '', startDate, endDate } = call.body<LearningSectionDTO>();
  // One day without the other is refused, while the same day twice is fine. Days written as
  // yyyy-MM-dd sort as text in the order of the calendar, so no parsing is needed.
  const areDaysRight = startDate && endDate ? startDate <= endDate : !startDate && !endDate;
  return title.trim() && title.length <= TITLE_LIMIT && areDaysRight
    ? { title: title.trim(), startDate, endDate }
    : refuse(400);
}

function toListed(content: Content) {
  const { appId: id, title, externalId, isBonusContent } = content;
  return { id, title, externalId, isBonusContent: !!isBonusContent, status: statusOf(content) };
}

/** The items in the order of the ids that were sent. Those that the sender didn't know of come last. */
function inSentOrder<Item>(call: Call, items: Item[], idOf: (item: Item) => number): Item[] {
  const ids = sentIds(call);
  // With [5, 3] sent for the items 3, 4, 5, 6 the places are 1, 2, 0, 2, which gives 5, 3, 4, 6.
  // The sort is stable, so 4 stays before 6. Sent ids that match no item have no effect, so
  // ordering can neither add nor lose one.
  const place = (item: Item) => (ids.includes(idOf(item)) ? ids.indexOf(idOf(item)) : ids.length);
  return [...items].sort((a, b) => place(a) - place(b));
}

/** Takes contents out of the module, and the locks that have no sense without them. */
function remove(call: Call, change: (module: Module) => void): void {
  // Must be read before `change` runs, since the contents taken out can't be found through the
  // module afterwards. `releaseLocks` gets all that were linked before, not just those that went.
  const before = linkedContents(managedLearning(call), moduleOf(call));
  change(moduleOf(call));
  releaseLocks(managedLearning(call), before);
}

const contentsOf =
  (holderOf: HolderOf) =>
  (call: Call): LinkedContentDTO[] => {
    const [learning, holder] = [managedLearning(call), holderOf(call)];
    return linkedContents(learning, holder).map(content => {
      const condition = content.unlockCondition;
      // If the content that unlocks this one no longer exists, `isUnlockableContent` is still true
      // but `unlockCondition` is left undefined.
      const key = learning.contents.get(condition?.learningContentId ?? 0);
      return {
        ...toListed(content),
        isUnlockableContent: !!condition,
        canBeLocked: canBeLocked(learning, holder, content),
        unlockCondition: condition &&
          key && {
            ...condition,
            externalId: key.externalId,
            title: key.title,
            availableTotalPoints: totalPointsOf(key),
          },
      };
    });
  };

const linkTo = (holderOf: HolderOf) => (call: Call) => {
  const [learning, holder] = [managedLearning(call), holderOf(call)];
  // Every id is looked up before anything is pushed, so an unknown one refuses the request with
  // nothing linked. The set drops ids that were sent twice.
  const contents = [...new Set(sentIds(call))].map(id => learning.contents.get(id) ?? refuse(404));
  // Compares with the whole module and not just the holder, so a content that stands in one
  // section isn't linked to a second one. If 4 is in another section, sending [4, 9, 9] adds just
  // 9.
  const linked = linkedContents(learning, moduleOf(call));
  holder.contentIds.push(...contents.filter(content => !linked.includes(content)).map(({ appId }) => appId));
};

const unlinkFrom = (holderOf: HolderOf) => (call: Call) => {
  // Found before `remove` starts, so a refusal comes before any change. The callback ignores the
  // module it is given, because the list to change may be a section's.
  const holder = holderOf(call);
  remove(call, () => (holder.contentIds = holder.contentIds.filter(id => id !== call.id('quizId'))));
};

const orderIn = (holderOf: HolderOf) => (call: Call) => {
  const holder = holderOf(call);
  holder.contentIds = inSentOrder(call, holder.contentIds, id => id);
};

export const structureRoutes = answer(learningOperations, {
  getLearningSectionsByModuleUsingGET: call => moduleOf(call).sections.map(one => toSection(call, one)),
  getLearningSectionByModuleUsingGET: call => toSection(call, sectionOf(call)),
  createLearningSectionUsingPOST: call => {
    // In the object below, `readSection` runs before `splice(0)`, so a refused body leaves the
    // module's list untouched. The splice moves the ids and doesn't copy them: a module with [4,
    // 7] gives both to its first section and keeps [], and a second section starts empty.
    const module = moduleOf(call);
    // The first section takes over what was linked to the module itself.
    module.sections.push({
      ...readSection(call),
      id: call.company.newId(),
      contentIds: module.contentIds.splice(0),
    });
  },
  // Days that weren't sent are cleared, as their keys come back undefined. `void` keeps the stored
  // section out of the answer.
  updateLearningSectionUsingPUT: call => void Object.assign(sectionOf(call), readSection(call)),
  deleteLearningSectionUsingDELETE: call => {
    const section = sectionOf(call);
    // The section's contents leave the module with it; they don't go back to the module's own
    // list, even when it was the last section.
    remove(call, module => (module.sections = module.sections.filter(one => one !== section)));
  },
  deleteAllLearningSectionsUsingDELETE: call => remove(call, module => (module.sections = [])),
  updateLearningSectionOrderUsingPUT: call => {
    const module = moduleOf(call);
    module.sections = inSentOrder(call, module.sections, ({ id }) => id);
  },

  getManagementLearningModuleQuizzesUsingGET: contentsOf(moduleOf),
  getManagementLearningSectionQuizzesUsingGET: contentsOf(sectionOf),
  linkQuizzesToModuleUsingPOST: linkTo(ownListOf),
  linkQuizzesToSectionUsingPOST: linkTo(sectionOf),
  unlinkQuizFromModuleUsingDELETE: unlinkFrom(ownListOf),
  unlinkQuizFromSectionUsingDELETE: unlinkFrom(sectionOf),
  updateLearningModulesQuizzesSequenceUsingPUT: orderIn(ownListOf),
  updateLearningSectionQuizzesOrderUsingPUT: orderIn(sectionOf),

  flattenLearningContentsUsingGET: call => {
    const module = moduleOf(call);
    const ids = (key: string) => call.query.list(key).map(Number);
    const sections = module.sections.filter(({ id }) => ids('sectionIds').includes(id));
    const wanted = [...ids('quizIds'), ...sections.flatMap(({ contentIds }) => contentIds)];
    // Filtering the module's contents keeps their order there, whatever the order of the request.
    // A content asked for both by its id and through its section isn't doubled, and ids from
    // outside the module are dropped.
    return linkedContents(managedLearning(call), module)
      .filter(({ appId }) => wanted.includes(appId))
      .map(toListed);
  },
  /** With a `quizId`, what can unlock that content; else what the module doesn't have yet; without a module, all. */
  searchSimpleLearningContentsUsingGET: call => {
    const [learning, query] = [searchedLearning(call, 'manage:apps'), call.query];
    const moduleId = query.number('moduleId');
    const module = moduleId === undefined ? undefined : (learning.modules.get(moduleId) ?? refuse(404));
    // An unknown `quizId`, or one without a module, doesn't refuse: the search then falls back to
    // the contents that aren't linked yet.
    const locked = learning.contents.get(query.number('quizId') ?? 0);
    const linked = module ? linkedContents(learning, module) : [];
    const offered =
      module && locked
        ? keysFor(learning, module, locked, query.text('type'))
        : [...learning.contents.values()].filter(content => !linked.includes(content));
    return suggested(query, offered, ({ externalId }) => externalId).map(content => {
      const { id: appId, ...hit } = toListed(content);
      return { ...hit, appId, availableTotalPoints: totalPointsOf(content) };
    });
  },
});
