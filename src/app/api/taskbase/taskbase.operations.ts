import { GET, paging } from '../core/operation';
import { TaskbaseContentDTO } from '../model/taskbase-content-dto';

export const taskbaseOperations = {
  getTaskbaseContentsUsingGET: GET<TaskbaseContentDTO[]>()(
    '/rest/taskbase/content',
    (filter: string, type: TaskbaseContentDTO['type']) => ({
      required: { filter, type },
      query: { filter, type },
    }),
    paging,
  ),
};
