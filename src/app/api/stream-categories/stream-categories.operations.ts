import { DELETE, GET, POST, paging } from '../core/operation';
import { StreamCategoryDTO } from '../model/stream-category-dto';
import { StreamDTO } from '../model/stream-dto';

const category = (categoryId: number) => ({ path: { categoryId } });
const categoryBody = (
  streamCategoryDTO: Pick<StreamCategoryDTO, 'title' | 'logo' | 'parentId' | 'parentCategory'>,
) => ({ body: { streamCategoryDTO } });
const onlySubscribed = (onlySubscribed?: boolean) => ({ query: { onlySubscribed } });

export const streamCategoriesOperations = {
  createStreamCategoryUsingPOST: POST()('/rest/streams/categories', categoryBody),
  deleteStreamCategoryUsingDELETE: DELETE()('/rest/streams/categories/{categoryId}', category),
  getChildStreamCategoriesUsingGET: GET<StreamCategoryDTO[]>()(
    '/rest/streams/categories/{categoryId}/children',
    category,
    paging,
    onlySubscribed,
  ),
  getRootStreamCategoriesUsingGET: GET<StreamCategoryDTO[]>()(
    '/rest/streams/categories/children',
    paging,
    onlySubscribed,
  ),
  getStreamCategoriesHierarchyUsingGET: GET<StreamCategoryDTO[]>()('/rest/streams/categories/hierarchy'),
  getStreamCategoriesUsingGET: GET<StreamCategoryDTO[]>()(
    '/rest/streams/categories',
    (
      titleFilter?: string,
      parentFilter?: string,
      sortField?: 'TITLE' | 'PARENT',
      order?: 'ASC' | 'DESC',
    ) => ({ query: { titleFilter, parentFilter, sortField, order } }),
    paging,
  ),
  getStreamCategoryUsingGET: GET<StreamCategoryDTO>()('/rest/streams/categories/{categoryId}', category),
  getStreamsInCategoryUsingGET: GET<StreamDTO[]>()(
    '/rest/streams/categories/{categoryId}/streams',
    category,
    (sortOrder?: 'NEWEST_FIRST' | 'A_TO_Z', filterStreams?: 'NONE' | 'SUBSCRIBED_STREAMS') => ({
      query: { sortOrder, filterStreams },
    }),
    paging,
    onlySubscribed,
  ),
  updateStreamCategoryUsingPOST: POST()('/rest/streams/categories/{categoryId}', category, categoryBody),
};
