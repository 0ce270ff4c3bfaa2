/*
 * Guards and looks up the learning records that other library and management code works on.
 * Callers get a company's learning through managedLearning or searchedLearning, which ask for the
 * rights first, and a single content through managedContent. Contents go out through toApp, which
 * strips the server's fields and works out the present status. New ones come in through
 * addContent, which gives them fresh ids, stores them and writes the audit entry.
 */
import type { AppPublicDTO, ContentStatus } from '../../../../src/app/api/model/app-public-dto';
import type { Call } from '../../../core/call';
import { timeAgo, type Company } from '../../../core/company';
import { refuse } from '../../../core/refusal';
import { audit } from '../../audit/trail';
import { CONTENT_DEFAULTS, isPublished, levelsFor } from '../contents';
import type { Content, Learning } from '../model';
import { learningOf } from '../state';

/** The company's learning, for whoever may manage it. */
export function managedLearning({ company, needs }: Call): Learning {
  needs('manage:apps');
  return learningOf(company);
}

/** Whoever reads reports searches the titles too, to narrow a report to one. */
export function searchedLearning({ company, needs }: Call, ...otherRights: string[]): Learning {
  needs('manage:reports', 'manage:reports_teams', ...otherRights);
  return learningOf(company);
}

/**
 * The id comes from the request only when the caller passes none, so batch code can look up ids of
 * its own. An unknown id ends in 404.
 */
export function managedContent(call: Call, appId = call.id('appId')): Content {
  return managedLearning(call).contents.get(appId) ?? refuse(404);
}

/** A scheduled content whose time has come is published. */
export const statusOf = (content: Content): ContentStatus => (isPublished(content) ? 'PLAY' : content.status);

export function contentWithId({ contents }: Learning, externalId = ''): Content | undefined {
  // Case and outer blanks don't count: " AB-1 " finds ab-1. A blank id finds nothing, rather than
  // a content whose own id is blank.
  const wanted = externalId.trim().toLowerCase();
  return wanted ? [...contents.values()].find(one => one.externalId?.toLowerCase() === wanted) : undefined;
}

/** What the server keeps for itself, and no editor sends or gets. */
export function ownFieldsOf(content: Partial<Content>): Partial<AppPublicDTO> {
  const kept = [
    'levels',
    'scenario',
    'unlockCondition',
    'files',
    'entryPage',
    'narration',
    'createdAt',
    'startTimestamp',
  ];
  // Fields are dropped by name, so a new one on Content goes out unless it is added to the list
  // above.
  return Object.fromEntries(Object.entries(content).filter(([field]) => !kept.includes(field)));
}

/**
 * The computed status must come after the spread, or the stored SCHEDULED would hide that a
 * content is already published. A creator who is no longer found leaves the name and avatar
 * undefined.
 */
export function toApp(company: Company, content: Content): AppPublicDTO {
  const creator = company.people.get(content.creatorId);
  return {
    ...(ownFieldsOf(content) as AppPublicDTO),
    status: statusOf(content),
    creatorScreenName: creator?.screenName,
    creatorAvatar: creator?.avatar,
    lotListIds: content.levels.map(({ lotId }) => lotId),
  };
}

/** Adds a draft of the caller's. Levels that come along become its own. */
export function addContent(
  call: Call,
  fields: Partial<Content> & Pick<Content, 'title' | 'contentType'>,
): Content {
  const { company, me } = call;
  const newId = () => company.newId();
  const gameId = newId();
  // The order of the spreads matters. Given fields override the defaults, but id, status, start,
  // lock, creator and creation time come later, so fields copied from another content can't bring
  // theirs along.
  const content: Content = {
    ...CONTENT_DEFAULTS,
    description: '',
    playAgainstOpponent: ['TRELVA', 'SBL'].includes(fields.contentType),
    ...fields,
    ...{ appId: gameId, status: 'DRAFT', startTimestamp: undefined, unlockCondition: undefined },
    ...{ creatorId: me.userId, createdAt: timeAgo() },
    levels: (fields.levels ?? []).map(level => {
      // One new id per level, repeated in its items, keeps the links within the copy and shares
      // none with the source.
      const lotId = newId();
      return {
        ...level,
        lotId,
        gameId,
        itemList: level.itemList.map(item => ({ ...item, itemId: newId(), lotId, gameId })),
      };
    }),
  };
  // Other types get their levels from levelsFor, which replaces any that came with the fields.
  if (content.contentType !== 'TRELVA') {
    content.levels = levelsFor(content, newId);
  }
  learningOf(company).contents.set(gameId, content);
  audit(call, 'CREATED', 'LEARNING_CONTENT', content.title, { appId: gameId });
  return content;
}
