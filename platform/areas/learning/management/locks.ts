/*
 * Sets and removes the condition that keeps a content locked until another one, its key, has been
 * dealt with. A lock is valid only within a module, and the routes see to it that the key suits
 * the type, that locks never form a circle and that a list keeps an open content. keysFor and
 * canBeLocked hold these rules for other code as well, and releaseLocks drops locks that have lost
 * their key.
 */
import type { UnlockConditionDTO } from '../../../../src/app/api/model/unlock-condition-dto';
import { quizManagementOperations } from '../../../../src/app/api/quiz-management/quiz-management.operations';
import { answer } from '../../../core/area';
import { refuse } from '../../../core/refusal';
import { audit } from '../../audit/trail';
import { totalPointsOf } from '../contents';
import { managedLearning, managedContent } from '../library/records';
import type { Content, Learning, Module, Section } from '../model';
import { linkedContents } from '../progress';

/**
 * By the type of the condition, which contents can serve as its key. A type that isn't listed has
 * none.
 */
const SERVES: Record<string, ((key: Content) => boolean) | undefined> = {
  COMPLETED_PROGRESS: () => true,
  COMPLETED_POINTS: key => totalPointsOf(key) > 0,
  TEST_PASSED: key => !!key.isTest,
};

/** Every list keeps one content that is open from the start. */
export function canBeLocked(learning: Learning, holder: Module | Section, content: Content): boolean {
  // A content that is already locked may get another lock, as that leaves the number of open ones
  // unchanged.
  return (
    !!content.unlockCondition ||
    linkedContents(learning, holder).some(one => one !== content && !one.unlockCondition)
  );
}

/** The contents of a module that can unlock another in this way, without closing a circle. */
export function keysFor(learning: Learning, module: Module, locked: Content, type: string): Content[] {
  // Follows the locks from a candidate to its own key and onwards. If A needs B and B needs C,
  // then A can't become the key of C, because A leads to B and on to C. A content can't be its own
  // key either. The walk ends only because no circle is ever stored.
  const leadsBack = (key?: Content): boolean =>
    !!key &&
    (key === locked || leadsBack(learning.contents.get(key.unlockCondition?.learningContentId ?? 0)));
  return linkedContents(learning, module).filter(key => SERVES[type]?.(key) && !leadsBack(key));
}

/** After contents have left a module: a lock whose key stands in no module with it could never be opened. */
export function releaseLocks(learning: Learning, contents: Content[]): void {
  const modules = [...learning.modules.values()].map(module =>
    linkedContents(learning, module).map(({ appId }) => appId),
  );
  for (const content of contents) {
    const keyId = content.unlockCondition?.learningContentId;
    // It is enough that one module still holds both the key and the content. The links must
    // already be removed when this runs, or the old module would still count.
    if (keyId && !modules.some(ids => ids.includes(keyId) && ids.includes(content.appId))) {
      delete content.unlockCondition;
    }
  }
}

export const lockRoutes = answer(quizManagementOperations, {
  createUnlockConditionUsingPOST: call => {
    const [learning, content] = [managedLearning(call), managedContent(call)];
    const {
      type = refuse(400),
      learningContentId,
      minPoints,
      moduleId = 0,
    } = call.body<UnlockConditionDTO>();
    const module = learning.modules.get(moduleId) ?? refuse(400);
    // Sections come before the module, so a content in a section must leave an open one in that
    // section.
    const holder =
      [...module.sections, module].find(one => one.contentIds.includes(content.appId)) ?? refuse(400);
    const key =
      keysFor(learning, module, content, type).find(one => one.appId === learningContentId) ?? refuse(400);
    // A missing minimum counts as 0 and is refused below. With a key worth 30 points, 1 to 30 are
    // accepted. Other types store no points.
    const points = type === 'COMPLETED_POINTS' ? (minPoints ?? 0) : undefined;
    if (
      !canBeLocked(learning, holder, content) ||
      (points !== undefined && (points < 1 || points > totalPointsOf(key)))
    ) {
      refuse(400);
    }
    const before = content.unlockCondition;
    // A changed lock keeps its id, so a client that knows it can still delete the lock.
    content.unlockCondition = {
      id: before?.id ?? call.company.newId(),
      type,
      learningContentId: key.appId,
      minPoints: points,
    };
    audit(call, before ? 'UPDATED' : 'CREATED', 'UNLOCK_CONDITION', content.title, content.unlockCondition);
  },
  deleteUnlockConditionUsingDELETE: call => {
    const content = managedContent(call);
    // A content without a lock, or with another one than was named, ends in 404.
    if (content.unlockCondition?.id !== call.id('unlockConditionId')) {
      refuse(404);
    }
    // Written before the delete, while the condition is still there to be recorded.
    audit(call, 'DELETED', 'UNLOCK_CONDITION', content.title, content.unlockCondition);
    delete content.unlockCondition;
  },
});
