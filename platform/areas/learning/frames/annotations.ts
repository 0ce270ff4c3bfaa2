/*
 * Serves the highlights, notes and bookmarks that learners keep on a content. Each request first
 * finds the caller's notebook through `notebook`, and both creating and updating end in `keep`,
 * which stamps the time of change. The list and the spreadsheet read the same notebook through
 * `latestFirst`, `typeOf` and `textOf`, so they agree on order, type and plain text.
 */
import { learningContentAnnotationsOperations } from '../../../../src/app/api/learning-content-annotations/learning-content-annotations.operations';
import type { LearningContentAnnotationDTO as Annotation } from '../../../../src/app/api/model/learning-content-annotation-dto';
import { answer } from '../../../core/area';
import type { Call } from '../../../core/call';
import { stateOf, timeAgo } from '../../../core/company';
import { matches } from '../../../core/query';
import { refuse } from '../../../core/refusal';
import { tableAnswer } from '../../../files/spreadsheets';
import { ownContent } from '../learner';

/** By person and content. */
const notebooksOf = stateOf(() => new Map<string, Map<number, Annotation>>());

export const annotationRoutes = answer(learningContentAnnotationsOperations, {
  getAnnotationsListUsingGET: call => {
    // With no type asked for, all of them pass.
    const types = call.query.list('type');
    return latestFirst(call).filter(
      one =>
        (!types.length || types.includes(typeOf(one))) &&
        matches(call.query.text('search'), one.selectedText, textOf(one)),
    );
  },
  getAnnotationUsingGET: named,
  createAnnotationUsingPOST: call => {
    const {
      selectedText,
      position,
      comment,
      highlighted = false,
      bookmark = false,
    } = call.body<Annotation>();
    return keep(call, {
      id: call.company.newId(),
      learningContentId: call.id('learningContentId'),
      selectedText: selectedText || refuse(400),
      position: position || refuse(400),
      ...{ comment, highlighted, bookmark },
    });
  },
  // Only the comment can change. `named` refuses an unknown id first, so an update never creates
  // an annotation.
  updateAnnotationUsingPOST: call => keep(call, { ...named(call), comment: call.body<Annotation>().comment }),
  deleteAnnotationUsingDELETE: call => void notebook(call).delete(named(call).id),
  exportAnnotationsUsingGET: call =>
    tableAnswer('annotations.xlsx', [
      ['Type', 'Passage', 'Note', 'Last change'],
      ...latestFirst(call).map(one => [typeOf(one), one.selectedText, textOf(one), one.modifiedAt]),
    ]),
});

/** Everybody reaches only their own, and only of a content that they have. */
function notebook(call: Call): Map<number, Annotation> {
  // `ownContent` runs before any notebook is looked up or made.
  const key = `${call.me.userId} ${ownContent(call, call.id('learningContentId')).appId}`;
  const notebooks = notebooksOf(call.company);
  const found = notebooks.get(key) ?? new Map<number, Annotation>();
  notebooks.set(key, found);
  return found;
}

function named(call: Call): Annotation {
  return notebook(call).get(call.id('annotationId')) ?? refuse(404);
}

function keep(call: Call, annotation: Annotation): Annotation {
  // Setting a known id again keeps its place in the Map, so `latestFirst` goes by creation and not
  // by the last change.
  const kept = { ...annotation, modifiedAt: timeAgo() };
  notebook(call).set(kept.id, kept);
  return kept;
}

const latestFirst = (call: Call) => [...notebook(call).values()].reverse();
/**
 * A bookmark stays a bookmark even with a comment.
 */
const typeOf = ({ bookmark, comment }: Annotation) =>
  bookmark ? 'BOOKMARK' : comment ? 'NOTE' : 'HIGHLIGHT';
/**
 * Tags go before the entities are decoded, or a typed `&lt;b&gt;` would vanish as a tag. `&amp;`
 * comes last, so that `&amp;lt;` ends as `&lt;` and not as `<`.
 */
const textOf = ({ comment = '' }: Annotation) =>
  comment
    .replaceAll('</p>', ' ')
    .replace(/<[^>]*>/g, '')
    .replaceAll('&lt;', '<')
    .replaceAll('&gt;', '>')
    .replaceAll('&amp;', '&')
    .trim();
