/*
 * Declares the requests for annotations on learning contents, including their export and the
 * lookup of a content by UUID. The shared functions supply the two ids and the body, and the table
 * combines them with its path templates.
 */
import { DELETE, GET, POST } from '../core/operation';
import { AnnotationType, LearningContentAnnotationDTO } from '../model/learning-content-annotation-dto';
import { Unsaved } from '../model/unsaved';

/**
 * Fills `{learningContentId}`. An annotation's id does not stand alone: the paths with
 * `{annotationId}` need this one too.
 */
const content = (learningContentId: number) => ({ path: { learningContentId } });
const annotation = (annotationId: number) => ({ path: { annotationId } });
/**
 * Serves create and update. Which annotation is updated is told by the path.
 */
const annotationBody = (learningContentAnnotationDTO: Unsaved<LearningContentAnnotationDTO>) => ({
  body: { learningContentAnnotationDTO },
});

/**
 * Two paths carry five of the entries, told apart by method: the shorter creates and lists, the
 * longer reads, updates and deletes. The list's `type` is an array, so several types can be asked
 * for at once.
 */
export const learningContentAnnotationsOperations = {
  createAnnotationUsingPOST: POST<LearningContentAnnotationDTO>()(
    '/rest/learning/content/{learningContentId}/annotations',
    content,
    annotationBody,
    (moduleId?: number) => ({ query: { moduleId } }),
  ),
  getAnnotationUsingGET: GET<LearningContentAnnotationDTO>()(
    '/rest/learning/content/{learningContentId}/annotations/{annotationId}',
    content,
    annotation,
  ),
  getAnnotationsListUsingGET: GET<LearningContentAnnotationDTO[]>()(
    '/rest/learning/content/{learningContentId}/annotations',
    content,
    (search?: string, type?: AnnotationType[]) => ({ query: { search, type } }),
  ),
  updateAnnotationUsingPOST: POST<LearningContentAnnotationDTO>()(
    '/rest/learning/content/{learningContentId}/annotations/{annotationId}',
    content,
    annotation,
    annotationBody,
  ),
  deleteAnnotationUsingDELETE: DELETE()(
    '/rest/learning/content/{learningContentId}/annotations/{annotationId}',
    content,
    annotation,
  ),
  /** Answers the spreadsheet when the caller accepts that type. */
  exportAnnotationsUsingGET: GET<Blob>({
    produces: ['application/json', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  })('/rest/learning/content/{learningContentId}/export/annotations', content),
  /** Asked for as "text/html" it leads to the page; callers need only the address where it ends. */
  getLearningContentForAnnotationUsingGET: GET<string>({ produces: ['application/json', 'text/html'] })(
    '/rest/learning/content/annotations/{learningContentUUID}',
    (learningContentUUID: string) => ({ path: { learningContentUUID } }),
  ),
};
