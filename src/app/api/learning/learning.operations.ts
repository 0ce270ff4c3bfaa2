/*
 * Declares the requests for learning: what learners read, and the management of courses, modules,
 * sections, events, audiences, contents and statuses. Small functions at the top each turn
 * arguments into one part of a request, such as a path id, a query or a body, and the entries
 * combine them with a path template. The entries are kept in groups by subject and merged at the
 * end into `learningOperations`, the one table that the service class uses.
 */
import { DELETE, GET, POST, PUT, paging } from '../core/operation';
import { AppPublicDTO } from '../model/app-public-dto';
import { ContentSearchItemDTO } from '../model/content-search-item-dto';
import { LearningContentListItem } from '../model/learning-content-list-item';
import { LearningCourseDTO } from '../model/learning-course-dto';
import { LearningModuleBatchUpdateDTO } from '../model/learning-module-batch-update-dto';
import { LearningModuleDTO, ModuleStatus } from '../model/learning-module-dto';
import { LearningModuleEventDetailsDTO } from '../model/learning-module-event-details-dto';
import { LearningModuleEventListItem } from '../model/learning-module-event-list-item';
import { LearningModuleEventTargetDTO } from '../model/learning-module-event-target-dto';
import { LearningModulePerformanceDTO } from '../model/learning-module-performance-dto';
import { LearningSectionDTO } from '../model/learning-section-dto';
import { LearningTargetsDTO } from '../model/learning-targets-dto';
import { LinkedContentDTO } from '../model/linked-content-dto';
import { ModuleContentDTO } from '../model/module-content-dto';
import { ModuleSidebarDTO } from '../model/module-sidebar-dto';
import { TeamProfileDTO } from '../model/team-profile-dto';
import { UnlockConditionType } from '../model/unlock-condition-dto';
import { Unsaved } from '../model/unsaved';
import { UserProfileDTO } from '../model/user-profile-dto';

/**
 * Field and direction in one value, for the learners' module list. The management lists use
 * `sorting` instead, which keeps the two apart.
 */
type ModuleSorting =
  | 'START_DATE_ASC'
  | 'START_DATE_DESC'
  | 'NOT_COMPLETED_FIRST'
  | 'COMPLETED_FIRST'
  | 'TITLE_A_Z'
  | 'TITLE_Z_A';

/**
 * These path functions use shorthand properties, so the parameter's name is also the
 * placeholder's: renaming `courseId` here would no longer match `{courseId}`. `course(12)` belongs
 * to `/rest/learning/course/12`.
 */
const course = (courseId: number) => ({ path: { courseId } });
const module = (moduleId: number) => ({ path: { moduleId } });
/**
 * Goes together with `module`, because the section paths lie below a module: `module(3)` and
 * `section(8)` belong to `modules/3/sections/8`.
 */
const section = (sectionId: number) => ({ path: { sectionId } });
/**
 * Enough by itself to address an event, since the event paths contain no module id.
 */
const event = (eventId: number) => ({ path: { eventId } });
/**
 * Fills `{quizId}`, the name that the paths and several operations use for a learning content.
 */
const content = (quizId: number) => ({ path: { quizId } });
/**
 * The text is listed under `required` as well as in the query, so searches built on this need a
 * filter. `searchSimpleLearningContentsUsingGET` does not use it, because its filter is optional.
 */
const search = (filter: string) => ({ required: { filter }, query: { filter } });
/**
 * Inside the arrow the name means the flag, which hides the function of the same name.
 */
const onlyReports = (onlyReports?: boolean) => ({ query: { onlyReports } });
/**
 * Any string is accepted as `sortField`, so the compiler does not catch a misspelt one. The
 * learners' module list has a parameter that is also called `sorting`; within that entry it hides
 * this function.
 */
const sorting = (sortField?: string, order?: 'ASC' | 'DESC') => ({ query: { sortField, order } });
/**
 * Which ids are meant depends on the path: sections for `sections/order`, contents for `contents`
 * and `content/order`. In the order requests nothing but the array's sequence tells the positions,
 * so `[4, 2, 9]` puts 4 first and must not be sorted on the way.
 */
const ids = (requestBody: number[]) => ({ body: { requestBody } });
/**
 * Serves create and update; on update the course is identified by `course` in the path.
 */
const courseBody = (learningCourseDTO: Unsaved<LearningCourseDTO>) => ({ body: { learningCourseDTO } });
/**
 * Besides create and update, `changeLearningModuleStatusUsingPUT` uses this as well, so a change
 * to the type affects all three.
 */
const moduleBody = (learningModuleDTO: Unsaved<LearningModuleDTO>) => ({ body: { learningModuleDTO } });
/**
 * A section is written with its title and dates alone. Its module comes from the path, and its
 * contents and position have requests of their own.
 */
const sectionBody = (learningSectionDTO: Pick<LearningSectionDTO, 'title' | 'startDate' | 'endDate'>) => ({
  body: { learningSectionDTO },
});
/**
 * Serves create and update of an event. Its audience is read and written separately, through the
 * targets requests.
 */
const eventBody = (learningModuleEventDetailsDTO: Unsaved<LearningModuleEventDetailsDTO>) => ({
  body: { learningModuleEventDetailsDTO },
});
/**
 * The same shape serves courses and modules. Events have a different one,
 * `LearningModuleEventTargetDTO`, and so do not use this function.
 */
const targets = (learningTargetsDTO: LearningTargetsDTO) => ({ body: { learningTargetsDTO } });

/** What learners read. */
const learnerOperations = {
  getUserLearningModulesUsingGET: GET<LearningModuleDTO[]>()(
    '/rest/learning/modules',
    (sorting: ModuleSorting) => ({ required: { sorting }, query: { sorting } }),
    paging,
  ),
  getUserLearningModuleUsingGET: GET<LearningModuleDTO>()('/rest/learning/modules/{moduleId}', module),
  getUserLearningSectionsUsingGET: GET<LearningSectionDTO[]>()(
    '/rest/learning/modules/{moduleId}/sections',
    module,
  ),
  getUserLearningModuleContentUsingGET: GET<ModuleContentDTO[]>()(
    '/rest/learning/modules/{moduleId}/content',
    module,
    paging,
  ),
  getUserLearningSectionContentUsingGET: GET<ModuleContentDTO[]>()(
    '/rest/learning/modules/{moduleId}/sections/{sectionId}/content',
    module,
    section,
    paging,
  ),
  getUserPerformanceUsingGET: GET<LearningModulePerformanceDTO>()(
    '/rest/learning/modules/{moduleId}/performance',
    module,
  ),
  getModuleSidebarUsingGET: GET<ModuleSidebarDTO>()('/rest/learning/modules/{moduleId}/sidebar', module),
  getUserLearningCourseUsingGET: GET<LearningCourseDTO>()('/rest/learning/course/{courseId}', course),
  getUserLearningCourseModulesUsingGET: GET<LearningModuleDTO[]>()(
    '/rest/learning/course/{courseId}/modules',
    course,
  ),
  getAllLearningModuleEventsUsingGET: GET<LearningModuleEventListItem[]>()(
    '/rest/learning/user/modules/events',
    (filter: 'UPCOMING_EVENT' | 'PAST_EVENT') => ({ required: { filter }, query: { filter } }),
    paging,
  ),
  getModuleEventDetailsUsingGET: GET<LearningModuleEventDetailsDTO>()(
    '/rest/learning/user/modules/events/{eventId}',
    event,
  ),
  /** The meeting's address, when it is asked for as "text/plain". */
  getVideoChatUrlUsingGET: GET<string>()('/rest/learning/user/modules/events/{eventId}/video-chat', event),
};

/**
 * `courseId` occurs here in two roles: as optional text in the list's query, and as the number
 * that `course` puts into the path. Creating, updating and deleting name no answer type. The
 * upload sends the archive as a form field, while the optional time zone travels as a header
 * beside it.
 */
const courseManagementOperations = {
  /** `courseId` searches the codes. */
  getManagementLearningCourseListUsingGET: GET<LearningCourseDTO[]>()(
    '/rest/learning/management/course',
    (courseId?: string, title?: string, creator?: string, creationDate?: string) => ({
      query: { courseId, title, creator, creationDate },
    }),
    sorting,
    paging,
  ),
  searchManagementLearningCourseUsingGET: GET<LearningCourseDTO[]>()(
    '/rest/learning/management/course/search',
    search,
    paging,
  ),
  getManagementLearningCourseDetailUsingGET: GET<LearningCourseDTO>()(
    '/rest/learning/management/course/{courseId}',
    course,
  ),
  createLearningCourseUsingPOST: POST()('/rest/learning/management/course', courseBody),
  updateLearningCourseUsingPUT: PUT()('/rest/learning/management/course/{courseId}', course, courseBody),
  deleteLearningCourseUsingDELETE: DELETE()('/rest/learning/management/course/{courseId}', course),
  getManagementLearningModulesByCourseUsingGET: GET<LearningModuleDTO[]>()(
    '/rest/learning/management/course/{courseId}/modules',
    course,
  ),
  /** The import's result comes over the socket. */
  uploadLearningCourseUsingPOST: POST()(
    '/rest/learning/management/course/upload',
    (zipFile: Blob, timeZone?: string) => ({
      required: { zipFile },
      form: { zipFile },
      headers: { 'X-Client-Time-Zone': timeZone },
    }),
  ),
};

/**
 * As with courses, the list's `moduleId` is text in the query, not the numeric id of the path.
 * Deleting one section and deleting all of them differ only by `section` and its path segment:
 * DELETE on `modules/3/sections/8` concerns one section, DELETE on `modules/3/sections` the whole
 * set. Take care not to lose that segment when editing.
 */
const moduleManagementOperations = {
  /** `moduleId` searches the codes. */
  getManagementLearningModuleListUsingGET: GET<LearningModuleDTO[]>()(
    '/rest/learning/management/modules',
    (
      moduleId?: string,
      courseTitle?: string,
      moduleTitle?: string,
      creator?: string,
      status?: ModuleStatus,
      creationDate?: string,
    ) => ({ query: { moduleId, courseTitle, moduleTitle, creator, status, creationDate } }),
    sorting,
    paging,
  ),
  searchManagementLearningModulesUsingGET: GET<LearningModuleDTO[]>()(
    '/rest/learning/management/modules/search',
    search,
    paging,
  ),
  getManagementLearningModuleDetailUsingGET: GET<LearningModuleDTO>()(
    '/rest/learning/management/modules/{moduleId}',
    module,
  ),
  createLearningModuleUsingPOST: POST()('/rest/learning/management/modules', moduleBody),
  updateLearningModuleUsingPUT: PUT()('/rest/learning/management/modules/{moduleId}', module, moduleBody),
  deleteLearningModuleUsingDELETE: DELETE()('/rest/learning/management/modules/{moduleId}', module),

  getLearningSectionsByModuleUsingGET: GET<LearningSectionDTO[]>()(
    '/rest/learning/management/modules/{moduleId}/sections',
    module,
  ),
  getLearningSectionByModuleUsingGET: GET<LearningSectionDTO>()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}',
    module,
    section,
  ),
  createLearningSectionUsingPOST: POST()(
    '/rest/learning/management/modules/{moduleId}/sections',
    module,
    sectionBody,
  ),
  updateLearningSectionUsingPUT: PUT()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}',
    module,
    section,
    sectionBody,
  ),
  deleteLearningSectionUsingDELETE: DELETE()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}',
    module,
    section,
  ),
  deleteAllLearningSectionsUsingDELETE: DELETE()(
    '/rest/learning/management/modules/{moduleId}/sections',
    module,
  ),
  updateLearningSectionOrderUsingPUT: PUT()(
    '/rest/learning/management/modules/{moduleId}/sections/order',
    module,
    ids,
  ),
};

/**
 * The management side of events; the learners' requests for them use paths below
 * `/rest/learning/user`. In these paths `events` stands where other paths have a module id, which
 * causes no clash because `module` takes numbers.
 */
const eventManagementOperations = {
  getLearningModuleEventsListUsingGET: GET<LearningModuleEventDetailsDTO[]>()(
    '/rest/learning/management/modules/events',
    (eventTitle?: string, moduleTitle?: string, host?: string) => ({
      query: { eventTitle, moduleTitle, host },
    }),
    sorting,
    paging,
  ),
  getLearningModuleEventDetailUsingGET: GET<LearningModuleEventDetailsDTO>()(
    '/rest/learning/management/modules/events/{eventId}',
    event,
  ),
  createLearningModuleEventUsingPOST: POST()('/rest/learning/management/modules/events', eventBody),
  updateLearningModuleEventUsingPUT: PUT()(
    '/rest/learning/management/modules/events/{eventId}',
    event,
    eventBody,
  ),
  deleteLearningModuleEventUsingDELETE: DELETE()('/rest/learning/management/modules/events/{eventId}', event),
};

/**
 * For courses, modules and events alike, GET and POST share one path, the first reading the
 * targets and the second storing them. The two searches look for teams or users in the context of
 * a module and need a filter. The team search has `excludeSmallTeams` between `onlyReports` and
 * `paging`, so the functions after `onlyReports` do not line up with those of the user search.
 */
const audienceOperations = {
  getManagementLearningCourseTargetsUsingGET: GET<LearningTargetsDTO>()(
    '/rest/learning/management/course/{courseId}/targets',
    course,
  ),
  updateLearningCourseTargetsUsingPOST: POST()(
    '/rest/learning/management/course/{courseId}/targets',
    course,
    targets,
  ),
  getManagementLearningModuleTargetsUsingGET: GET<LearningTargetsDTO>()(
    '/rest/learning/management/modules/{moduleId}/targets',
    module,
  ),
  updateLearningModuleTargetsUsingPOST: POST()(
    '/rest/learning/management/modules/{moduleId}/targets',
    module,
    targets,
  ),
  getManagementLearningEventTargetsUsingGET: GET<LearningModuleEventTargetDTO>()(
    '/rest/learning/management/modules/events/{eventId}/targets',
    event,
  ),
  updateLearningEventTargetsUsingPOST: POST()(
    '/rest/learning/management/modules/events/{eventId}/targets',
    event,
    (learningModuleEventTargetDTO: LearningModuleEventTargetDTO) => ({
      body: { learningModuleEventTargetDTO },
    }),
  ),
  searchManagementLearningModulesTeamsUsingGET: GET<TeamProfileDTO[]>()(
    '/rest/learning/management/modules/{moduleId}/teams',
    module,
    search,
    onlyReports,
    (excludeSmallTeams?: boolean) => ({ query: { excludeSmallTeams } }),
    paging,
  ),
  searchManagementLearningModulesUsersUsingGET: GET<UserProfileDTO[]>()(
    '/rest/learning/management/modules/{moduleId}/users',
    module,
    search,
    onlyReports,
    paging,
  ),
};

/**
 * Linking and unlinking are not symmetrical. Linking posts a list of ids to a path ending in
 * `contents`, while unlinking names a single id below `content`, so removing three contents takes
 * three requests. The requests exist once for a module and once for a section, and the section's
 * need both ids. In `getLearningContentsUsingGET` the parameter `module` is search text and hides
 * the path function of that name.
 */
const contentManagementOperations = {
  getLearningContentsUsingGET: GET<LearningContentListItem[]>()(
    '/rest/learning/management/content',
    (
      externalId?: string,
      title?: string,
      module?: string,
      creationDate?: string,
      status?: AppPublicDTO['status'],
      creator?: string,
    ) => ({ query: { externalId, title, module, creationDate, status, creator } }),
    sorting,
    paging,
  ),
  searchSimpleLearningContentsUsingGET: GET<ContentSearchItemDTO[]>()(
    '/rest/learning/management/content/search',
    (
      filter?: string,
      type?: UnlockConditionType | 'NO_CONDITION',
      moduleId?: number,
      sectionId?: number,
      quizId?: number,
    ) => ({ query: { filter, type, moduleId, sectionId, quizId } }),
    paging,
  ),
  getManagementLearningModuleQuizzesUsingGET: GET<LinkedContentDTO[]>()(
    '/rest/learning/management/modules/{moduleId}/content/simple',
    module,
  ),
  getManagementLearningSectionQuizzesUsingGET: GET<LinkedContentDTO[]>()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}/content/simple',
    module,
    section,
  ),
  linkQuizzesToModuleUsingPOST: POST()('/rest/learning/management/modules/{moduleId}/contents', module, ids),
  linkQuizzesToSectionUsingPOST: POST()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}/contents',
    module,
    section,
    ids,
  ),
  unlinkQuizFromModuleUsingDELETE: DELETE()(
    '/rest/learning/management/modules/{moduleId}/content/{quizId}',
    module,
    content,
  ),
  unlinkQuizFromSectionUsingDELETE: DELETE()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}/content/{quizId}',
    module,
    section,
    content,
  ),
  updateLearningModulesQuizzesSequenceUsingPUT: PUT()(
    '/rest/learning/management/modules/{moduleId}/content/order',
    module,
    ids,
  ),
  updateLearningSectionQuizzesOrderUsingPUT: PUT()(
    '/rest/learning/management/modules/{moduleId}/sections/{sectionId}/content/order',
    module,
    section,
    ids,
  ),
  /** The given contents and those of the given sections in one list. */
  flattenLearningContentsUsingGET: GET<Pick<LinkedContentDTO, 'id' | 'externalId' | 'title' | 'status'>[]>()(
    '/rest/learning/management/modules/{moduleId}/summary',
    module,
    (sectionIds: number[], quizIds: number[]) => ({
      required: { sectionIds, quizIds },
      query: { sectionIds, quizIds },
    }),
  ),
};

/**
 * Status changes in three widths. For one module the request carries a module body, not a bare
 * status, and is answered with a module. The batch request describes its modules in the body. For
 * all modules of a course both the course and the new status are in the path, and there is no
 * body.
 */
const statusOperations = {
  changeLearningModuleStatusUsingPUT: PUT<LearningModuleDTO>()(
    '/rest/learning/management/modules/{moduleId}/status',
    module,
    moduleBody,
  ),
  batchUpdateModulesStatusUsingPOST: POST()(
    '/rest/learning/management/modules/batch',
    (learningModuleBatchUpdateDTO: LearningModuleBatchUpdateDTO) => ({
      body: { learningModuleBatchUpdateDTO },
    }),
  ),
  updateLearningCourseAllModuleStatusUsingPOST: POST()(
    '/rest/learning/management/course/{courseId}/moduleStatus/{newStatus}',
    course,
    (newStatus: ModuleStatus) => ({ path: { newStatus } }),
  ),
};

/**
 * Names must stay distinct across the groups: with two equal keys the later spread silently
 * replaces the earlier entry. The groups themselves are not exported, so an entry is reachable
 * from outside only through this table.
 */
export const learningOperations = {
  ...learnerOperations,
  ...courseManagementOperations,
  ...moduleManagementOperations,
  ...eventManagementOperations,
  ...audienceOperations,
  ...contentManagementOperations,
  ...statusOperations,
};
