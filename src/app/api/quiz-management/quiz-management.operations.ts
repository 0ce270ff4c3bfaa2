/*
 * Declares the endpoints with which managers create, edit, publish, import and export learning
 * content. The content's id leads most paths; levels, items and study recommendations nest below
 * it and add an id of their own. Small builders turn arguments into path, query, body or form
 * parts, and entries combine them, so that creating and updating a thing use the same body
 * builder. Uploads send a form, and exports are declared with `GET_FILE` instead of a typed
 * result.
 */
import { DELETE, GET, GET_FILE, POST, dateTime, paging } from '../core/operation';
import { AppPublicDTO, ContentStatus } from '../model/app-public-dto';
import { ItemPublicDTO } from '../model/item-public-dto';
import { LotListPublicDTO } from '../model/lot-list-public-dto';
import { QuizBatchStatusUpdateDTO } from '../model/quiz-batch-status-update-dto';
import { QuizBatchStatusUpdateResultDTO } from '../model/quiz-batch-status-update-result-dto';
import { QuizStudyRecommendationDTO } from '../model/quiz-study-recommendation-dto';
import { ScenarioBasedLearningContentDTO } from '../model/scenario-based-learning-content-dto';
import { UnlockConditionDTO } from '../model/unlock-condition-dto';
import { UserLearningTimeDTO } from '../model/user-learning-time-dto';

const content = (appId: number) => ({ path: { appId } });
/**
 * `Partial` lets callers send just some of the fields, when creating as well as when editing.
 */
const contentBody = (appPublicDTO: Partial<AppPublicDTO>) => ({ body: { appPublicDTO } });
/**
 * Not enough by itself: the paths that hold `{lotId}` also hold `{appId}`, so `content` goes
 * before it.
 */
const level = (lotId: number) => ({ path: { lotId } });
const levelBody = (lotListPublicDTO: Partial<LotListPublicDTO>) => ({ body: { lotListPublicDTO } });
/**
 * Needs `content` in front for the same reason as `level`; passed the other way round, two plain
 * numbers would swap places without a compile error.
 */
const item = (itemId: number) => ({ path: { itemId } });
const itemBody = (itemPublicDTO: Partial<ItemPublicDTO>) => ({ body: { itemPublicDTO } });
/**
 * The scenario paths name their placeholder `{quizId}`, and the key has to match it, so `content`
 * with its `appId` can't be used there.
 */
const scenario = (quizId: number) => ({ path: { quizId } });
/**
 * Identifies one recommendation below its content, for updating and deleting; listing and creating
 * do without it.
 */
const recommendation = (recommendationId: number) => ({ path: { recommendationId } });
/**
 * Takes the whole DTO and not a `Partial`, so the compiler asks for its mandatory fields on create
 * and update alike.
 */
const recommendationBody = (quizStudyRecommendationDTO: QuizStudyRecommendationDTO) => ({
  body: { quizStudyRecommendationDTO },
});
/**
 * Both arguments are plain text, so the compiler catches neither a misspelt field nor a misspelt
 * direction.
 */
const sorting = (sortField?: string, order?: string) => ({ query: { sortField, order } });
/** Both days as yyyy-MM-dd. */
const days = (from?: string, to?: string) => ({ query: { from, to } });
/** The import's result comes over the socket. */
const upload = (zipFile: Blob) => ({ required: { zipFile }, form: { zipFile } });

/**
 * Updates and deletions go out as POST, except for the unlock condition, which is removed with
 * DELETE. Some entries share a path and differ by verb, such as reading and replacing scenario
 * content. Prefixes vary too: levels, the content list and the learning time reports lie under
 * `/rest/man/apps`, items under `/rest/apps`. The content list takes its arguments as status, sort
 * field, direction, creator, title, then paging, so the two text filters come after the sorting
 * and not next to the status.
 */
export const quizManagementOperations = {
  createGameUsingPOST: POST<AppPublicDTO>()('/rest/apps/game/create', contentBody),
  updateGameUsingPOST: POST<AppPublicDTO>()('/rest/apps/{appId}/game/edit', content, contentBody),
  getGameUsingGET: GET<AppPublicDTO>()('/rest/apps/{appId}/game/get', content, (advanced?: boolean) => ({
    query: { advanced },
  })),
  duplicateGameUsingPOST: POST<AppPublicDTO>()('/rest/apps/{appId}/game/duplicate', content),
  deleteGameUsingPOST: POST()('/rest/apps/{appId}/game/delete', content),
  deleteGamesUsingPOST: POST()('/rest/apps/game/batch/delete', (requestBody: number[]) => ({
    body: { requestBody },
  })),

  changeStatusUsingPOST: POST()('/rest/apps/{appId}/game/status', content, (status: ContentStatus) => ({
    required: { status },
    query: { status },
  })),
  scheduleUsingPOST: POST()('/rest/apps/{appId}/game/schedule', content, (startTimestamp: Date | string) => ({
    required: { startTimestamp },
    query: { startTimestamp: dateTime(startTimestamp) },
  })),
  changeStatusBatchUsingPOST: POST<QuizBatchStatusUpdateResultDTO[]>()(
    '/rest/apps/game/status/batch/status',
    (quizBatchStatusUpdateDTO: QuizBatchStatusUpdateDTO) => ({ body: { quizBatchStatusUpdateDTO } }),
  ),

  getLotUsingGET: GET<LotListPublicDTO>()('/rest/man/apps/{appId}/lot/{lotId}/details', content, level),
  createLotUsingPOST: POST<LotListPublicDTO>()('/rest/man/apps/{appId}/lot/create', content, levelBody),
  editLotUsingPOST: POST<LotListPublicDTO>()(
    '/rest/man/apps/{appId}/lot/{lotId}/edit',
    content,
    level,
    levelBody,
  ),
  deleteLotUsingPOST: POST()('/rest/man/apps/{appId}/lot/{lotId}/delete', content, level),
  getItemUsingGET: GET<ItemPublicDTO>()('/rest/apps/{appId}/item/{itemId}/details', content, item),
  createItemUsingPOST: POST<ItemPublicDTO>()('/rest/apps/{appId}/item/create', content, itemBody),
  updateItemUsingPOST: POST<ItemPublicDTO>()(
    '/rest/apps/{appId}/item/{itemId}/edit',
    content,
    item,
    itemBody,
  ),
  deleteItemUsingPOST: POST<ItemPublicDTO>()('/rest/apps/{appId}/item/{itemId}/delete', content, item),

  getContentUsingGET: GET<Partial<ScenarioBasedLearningContentDTO>>()('/rest/apps/sbl/{quizId}', scenario),
  replaceContentUsingPOST: POST()(
    '/rest/apps/sbl/{quizId}',
    scenario,
    (scenarioBasedLearningContentDTO: ScenarioBasedLearningContentDTO) => ({
      body: { scenarioBasedLearningContentDTO },
    }),
  ),
  getRecommendationsUsingGET: GET<QuizStudyRecommendationDTO[]>()(
    '/rest/apps/{appId}/study-recommendation',
    content,
  ),
  createRecommendationUsingPOST: POST<QuizStudyRecommendationDTO>()(
    '/rest/apps/{appId}/study-recommendation',
    content,
    recommendationBody,
  ),
  updateRecommendationUsingPOST: POST<QuizStudyRecommendationDTO>()(
    '/rest/apps/{appId}/study-recommendation/{recommendationId}',
    content,
    recommendation,
    recommendationBody,
  ),
  deleteRecommendationUsingPOST: POST()(
    '/rest/apps/{appId}/study-recommendation/{recommendationId}/delete',
    content,
    recommendation,
  ),

  /** Locks the content until the condition is met. */
  createUnlockConditionUsingPOST: POST()(
    '/rest/apps/{appId}/game/unlock-condition',
    content,
    (unlockConditionDTO: UnlockConditionDTO) => ({ body: { unlockConditionDTO } }),
  ),
  deleteUnlockConditionUsingDELETE: DELETE()(
    '/rest/apps/{appId}/game/unlock-condition/{unlockConditionId}',
    content,
    (unlockConditionId: number) => ({ path: { unlockConditionId } }),
  ),

  uploadHTMLUsingPOST: POST()('/rest/apps/game/html/upload', upload),
  uploadXAPIUsingPOST: POST()('/rest/apps/game/xapi/upload', upload),
  uploadLearningContentUsingPOST: POST()('/rest/apps/game/learning-content/upload', upload),

  exportQuizUsingGET: GET_FILE('/rest/man/apps/export', (quizIds?: number[]) => ({ query: { quizIds } })),
  generateReportUsingGET: GET_FILE('/rest/apps/{appId}/game/report', content),
  getListAppsUsingGET: GET<AppPublicDTO[]>()(
    '/rest/man/apps/list_games',
    (status?: ContentStatus[]) => ({ query: { status } }),
    sorting,
    (creatorFilter?: string, titleFilter?: string) => ({ query: { creatorFilter, titleFilter } }),
    paging,
  ),
  getManagementLearningTimeTrackerUsingGET: GET<UserLearningTimeDTO[]>()(
    '/rest/man/apps/learningTime',
    (filter?: string) => ({ query: { filter } }),
    days,
    sorting,
    paging,
  ),
  exportLearningTimeUsingGET: GET_FILE(
    '/rest/man/apps/learningTime/export',
    (teamIds?: number[], userIds?: number[]) => ({ query: { teamIds, userIds } }),
    days,
  ),
};
