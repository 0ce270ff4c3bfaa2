/*
 * Serves the tree of stream categories: level by level for readers, as a whole or as a sorted
 * table for those who manage it. Categories are stored flat, each with the id of its parent, and
 * streams point to categories by id, so the tree and the question of which category has streams
 * are worked out on each call. save() keeps the tree free of loops, which the recursive functions
 * here rely on to come to an end.
 */
import type { StreamCategoryDTO } from '../../../src/app/api/model/stream-category-dto';
import { streamCategoriesOperations } from '../../../src/app/api/stream-categories/stream-categories.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import type { Company } from '../../core/company';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { audit } from '../audit/trail';
import { sortedPage } from '../reports/sorting';
import {
  allStreams,
  ancestorsOf,
  childrenOf,
  followedStreams,
  sentPicture,
  toCategory,
  toStream,
} from './records';
import { categoriesOf, streamsOf, type Category, type Stream } from './state';

/**
 * Belongs to no stored category. The root level hands it out, and the list of streams accepts it
 * back as "no filter".
 */
const ALL_STREAMS = -1;
const RIGHT = 'manage:stream_categories';

export const categories = answer(streamCategoriesOperations, {
  /** Its first page begins with one more entry, which stands for all streams. */
  getRootStreamCategoriesUsingGET: call => {
    // A missing page number counts as the first page. Without any stream in the tab, the extra
    // entry is left out.
    const hasAll = !call.query.number('page') && streamsOfTab(call).length > 0;
    return [
      ...(hasAll ? [{ categoryId: ALL_STREAMS, title: 'All', parents: [] }] : []),
      ...level(call, undefined),
    ];
  },
  getChildStreamCategoriesUsingGET: call => level(call, call.id('categoryId')),
  getStreamsInCategoryUsingGET: call => {
    const id = call.id('categoryId');
    const isAlphabetical = call.query.text('sortOrder') === 'A_TO_Z';
    const streams = streamsOfTab(call)
      .filter(({ categoryIds }) => id === ALL_STREAMS || categoryIds.includes(id))
      .sort((a, b) =>
        isAlphabetical ? a.title.localeCompare(b.title) : b.createdAt.localeCompare(a.createdAt),
      );
    return call.query.page(streams).map(stream => toStream(call, stream));
  },

  getStreamCategoriesHierarchyUsingGET: call => {
    call.needs(RIGHT, 'manage:streams', 'create:streams');
    return tree(call.company, undefined);
  },
  getStreamCategoriesUsingGET: ({ company, query, needs }) => {
    needs(RIGHT);
    // The last ancestor's title serves as both the filter text and the sort key. A category with
    // no ancestors has none.
    const parentTitle = (category: Category) => ancestorsOf(company, category).at(-1)?.title;
    const found = [...categoriesOf(company).values()].filter(
      one =>
        matches(query.text('titleFilter'), one.title) &&
        matches(query.text('parentFilter'), parentTitle(one)),
    );
    return sortedPage(query, found, { TITLE: one => one.title, PARENT: parentTitle }).map(one =>
      toCategory(company, one),
    );
  },
  getStreamCategoryUsingGET: call => toCategory(call.company, managed(call)),
  createStreamCategoryUsingPOST: call => {
    call.needs(RIGHT);
    save(call, call.company.newId(), 'CREATED');
  },
  updateStreamCategoryUsingPOST: call => save(call, managed(call).categoryId, 'UPDATED'),
  /** Its sub-categories move up; its streams stay, without it. */
  deleteStreamCategoryUsingDELETE: call => {
    const { company } = call;
    const { categoryId, parentId, title } = managed(call);
    // Children of a deleted root get no parent and become roots themselves. Otherwise they join a
    // parent that already had a sub-category, so the rule that a category holds either streams or
    // sub-categories still stands.
    childrenOf(company, categoryId).forEach(child => (child.parentId = parentId));
    categoriesOf(company).delete(categoryId);
    audit(call, 'DELETED', 'STREAM_CATEGORIES', title, { categoryId });
  },
});

function streamsOfTab(call: Call): Stream[] {
  const isOwn =
    call.query.flag('onlySubscribed') || call.query.text('filterStreams') === 'SUBSCRIBED_STREAMS';
  return isOwn ? followedStreams(call) : allStreams(call);
}

function level(call: Call, parentId: number | undefined): StreamCategoryDTO[] {
  const { company, query } = call;
  // What counts as filled depends on the tab: for somebody's own streams, a category with only
  // unfollowed streams is empty.
  const filled = new Set(streamsOfTab(call).flatMap(({ categoryIds }) => categoryIds));
  // Looks down the whole branch. If a followed stream lies in B and B lies in A, A is shown at the
  // root although it has no stream of its own; otherwise nobody could open the way to B.
  const leadsToStream = ({ categoryId }: Category): boolean =>
    filled.has(categoryId) || childrenOf(company, categoryId).some(leadsToStream);
  const shown = childrenOf(company, parentId).filter(
    one => !query.flag('onlySubscribed') || leadsToStream(one),
  );
  return query.page(shown).map(one => toCategory(company, one));
}

function tree(company: Company, parentId: number | undefined): StreamCategoryDTO[] {
  return childrenOf(company, parentId).map(({ categoryId, title }) => ({
    categoryId,
    title,
    containsStreams: containsStreams(company, categoryId),
    childCategories: tree(company, categoryId),
  }));
}

/**
 * Looks at all streams of the company, followed or not, and only at those directly in the
 * category.
 */
const containsStreams = (company: Company, id: number) =>
  [...streamsOf(company).values()].some(({ categoryIds }) => categoryIds.includes(id));

/**
 * The right is checked before the lookup, so without it nobody learns whether an id exists.
 */
function managed({ company, id, needs }: Call): Category {
  needs(RIGHT);
  return categoriesOf(company).get(id('categoryId')) ?? refuse(404);
}

/** A category holds streams or sub-categories, and never lies below itself. */
function save(call: Call, categoryId: number, deed: 'CREATED' | 'UPDATED'): void {
  const { company } = call;
  const sent = call.body<StreamCategoryDTO>();
  const title = sent.title?.trim() || refuse(400);
  // No parent, or null, makes a root category. A parent id that doesn't exist is refused and not
  // taken for a root.
  const parent =
    sent.parentId == null ? undefined : (categoriesOf(company).get(sent.parentId) ?? refuse(400));
  // The parent itself belongs to the list, so a category can't be put below itself either. With A
  // over B over C, moving A below C gives A, B and C; A is among them, and the move is refused.
  const above = parent ? [...ancestorsOf(company, parent), parent] : [];
  if (
    above.some(one => one.categoryId === categoryId) ||
    (parent && containsStreams(company, parent.categoryId))
  ) {
    refuse(400);
  }
  // Replaces the whole entry, so a parent left out of an update moves the category to the root.
  // The checks above come first, so a refused request changes nothing.
  categoriesOf(company).set(categoryId, {
    categoryId,
    title,
    logo: sentPicture(company, sent.logo),
    parentId: parent?.categoryId,
  });
  audit(call, deed, 'STREAM_CATEGORIES', title, { categoryId });
}
