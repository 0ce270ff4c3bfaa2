/*
 * Builds one read-only lookup of enums under the record names that the older pages use. Some
 * entries point at enum objects from `api/model`, so both vocabularies share them; others are
 * built here from lists of names or wire values. The two helper functions derive members from such
 * lists both at run time and in the types, and the two derivations must agree, or a lookup that
 * compiles would find nothing. Everything is built once, as the module loads.
 */
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { AuditTrailEntry } from '@app/api/model/audit-trail-entry';
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { enumOf } from '@app/api/model/enum-of';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { MediaTranscriptionFeedbackDTO } from '@app/api/model/media-transcription-feedback-dto';
import { MessageDTO } from '@app/api/model/message-dto';
import { PasswordDeliveryChannelsDTO } from '@app/api/model/password-delivery-channels-dto';
import { PermissionDTO } from '@app/api/model/permission-dto';
import { QuizPerformanceReportDTO } from '@app/api/model/quiz-performance-report-dto';
import { QuizPlayDetails } from '@app/api/model/quiz-play-details';
import { UnlockConditionDTO } from '@app/api/model/unlock-condition-dto';
import { UserImportRowResultDTO } from '@app/api/model/user-import-row-result-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** Each wire value is "ERROR_" and its member's name. */
function errorsOf<const Name extends string>(...names: Name[]) {
  // The names must come without the prefix: 'MISSING_FILE' gives the member MISSING_FILE with the
  // value 'ERROR_MISSING_FILE', while a name that had the prefix would get it twice. The cast is
  // needed because `Object.fromEntries` types its keys as plain strings and so loses the names.
  return Object.fromEntries(names.map(name => [name, `ERROR_${name}`])) as {
    /**
     * Has to follow the template string above, since the cast would hide a difference.
     */
    readonly [N in Name]: `ERROR_${N}`;
  };
}

/**
 * `Verb` ends at the first colon, so 'manage:reports_teams' becomes 'managereports_teams'. A value
 * without a colon becomes `never`, which drops its member from the mapped type below, although the
 * object would still hold it.
 */
type WithoutColon<Value> = Value extends `${infer Verb}:${infer Target}` ? `${Verb}${Target}` : never;

/** Each member's name is its wire value without the colon. */
function predicatesOf<const Value extends string>(...values: Value[]) {
  // With a string as its pattern, `replace` takes out the first colon alone, which matches the
  // type above. If two values gave the same key, the later one would win.
  return Object.fromEntries(values.map(value => [value.replace(':', ''), value])) as {
    /**
     * Key remapping keeps each literal wire value beside its own shortened name, so a misspelt
     * member fails to compile.
     */
    readonly [V in Value as WithoutColon<V>]: V;
  };
}

/**
 * The same object serves the alert messages and the import results.
 */
const { MessageTypeEnum } = MessageDTO;
const { GenderEnum, AccountStatusEnum } = UserProfileDTO;
/**
 * The rename keeps the status of content apart from the alert, account and import ones, which also
 * end up under a key named `StatusEnum`.
 */
const { ContentTypeEnum, StatusEnum: ContentStatusEnum } = AppPublicDTO;
const AlertStatusEnum = EmergencyAlertDTO.StatusEnum;
/**
 * Shared by the three alert records, so a new severity needs adding only once.
 */
const SeverityEnum = enumOf('MINOR', 'MODERATE', 'SEVERE', 'CATASTROPHIC');
/**
 * The plain import uses this object as it is; the HTML and xAPI imports spread it into objects of
 * their own, which leaves this one unchanged. Their further names are written with 'ERROR_' in
 * full, because they don't go through `errorsOf`.
 */
const ImportStatusEnum = enumOf('SUCCESSFUL', 'ERROR');

/**
 * The enums as the older pages name them. Beyond the first three, only records stand here that have an enum
 * which `api/model` lacks or calls otherwise; for all others that folder holds the vocabulary.
 */
export const ApiModels = {
  MessageDTO,
  QuizPerformanceReportDTO,
  UserProfileDTO,

  ChangeRoleDTO: { RoleEnum: UserProfileDTO.RoleEnum },
  ContactDTO: { EntityTypeEnum: enumOf('user', 'team', 'enterprise'), GenderEnum, AccountStatusEnum },
  UserDTO: { StatusEnum: AccountStatusEnum, RoleEnum: UserProfileDTO.RoleEnum },
  CredentialDeliveryDTO: { DeliveryMethodEnum: PasswordDeliveryChannelsDTO.DeliveryMethodsEnum },
  SearchResultDTO: {
    KindEnum: enumOf('MESSAGE', 'CONTACT', 'NEWS', 'FILE', 'QUIZ', 'CHANNEL', 'STREAM_POST'),
  },
  EmergencyAlertDTO: { SeverityEnum },
  EmergencyAlertManagementDTO: { SeverityEnum, StatusEnum: AlertStatusEnum },
  EmergencyAlertMessageDTO: { SeverityEnum, MessageTypeEnum, StatusEnum: AlertStatusEnum },
  EnterpriseDTO: { EnterpriseStatusEnum: enumOf('ACTIVE', 'SUSPENDED') },
  AuditTrailDTO: AuditTrailEntry,
  UserImportRowDTO: UserImportRowResultDTO,
  PermissionDTO: {
    ...PermissionDTO,
    PredicateEnum: predicatesOf(
      'manage:permissions',
      'manage:apps',
      'manage:enterprise',
      'manage:news',
      'manage:users',
      'manage:teams',
      'manage:reports',
      'manage:reports_teams',
      'manage:surveys',
      'manage:alerts',
      'manage:streams',
      'manage:stream_categories',
      'manage:learning_events',
      'organize:learning_events',
      'manage:ravlex_surveys',
      'manage:own_ravlex_surveys',
      'view:media',
      'edit:app',
      'play:app',
      'view:channel',
      'write:channel',
      'edit:channel',
      'leave:channel',
      'create:streams',
    ),
  },

  LearningContentDTO: {
    ContentTypeEnum,
    StatusEnum: ContentStatusEnum,
    IsPassedEnum: QuizPlayDetails.PlaySuccessEnum,
  },
  QuizContentDTO: { QuizContentTypeEnum: ContentTypeEnum },
  QuizBatchStatusUpdateDTO: { NewStatusEnum: ContentStatusEnum },
  ItemDTO: { TypeEnum: ItemPublicDTO.ItemTypeEnum },
  LearningModuleDTO: { StatusEnum: LearningModuleDTO.ModuleStatusEnum },
  UnlockConditionDTO: { TypeEnum: UnlockConditionDTO.UnlockConditionTypeEnum },
  RoleplayChatbotFeedbackDTO: { SentimentEnum: MediaTranscriptionFeedbackDTO.SentimentEnum },

  ImportFinishedDTO: { MessageTypeEnum, StatusEnum: ImportStatusEnum },
  HtmlQuizImportFinishedDTO: {
    MessageTypeEnum,
    StatusEnum: { ...ImportStatusEnum, ...enumOf('ERROR_EXTRACTION_FAILED', 'ERROR_INDEX_HTML_MISSING') },
  },
  XapiQuizImportFinishedDTO: {
    MessageTypeEnum,
    StatusEnum: {
      ...ImportStatusEnum,
      ...enumOf(
        'ERROR_EXTRACTION_FAILED',
        'ERROR_TINCAN_XML_MISSING',
        'ERROR_INVALID_TINCAN_XML',
        'ERROR_INVALID_LAUNCH_ACTIVITY',
      ),
    },
  },
  LearningCourseImportErrorDTO: {
    ErrorEnum: errorsOf(
      'EXTRACTION_FAILED',
      'MISSING_FILE',
      'INVALID_FILE_LINK',
      'MISSING_HEADER',
      'INVALID_HEADER',
      'MISSING_COURSE_ID',
      'EXISTING_COURSE_ID',
      'MISSING_COURSE_TITLE',
      'MISSING_COURSE_LOGO',
      'MISSING_MODULE_ID',
      'EXISTING_MODULE_ID',
      'DUPLICATED_MODULE_ID',
      'MISSING_MODULE_TITLE',
      'MISSING_MODULE_LOGO',
      'MISSING_SECTION_TITLE',
      'INVALID_SECTION_START_DATE',
      'INVALID_SECTION_END_DATE',
      'INVALID_LEARNING_CONTENT',
      'MISSING_EVENT_TITLE',
      'MISSING_EVENT_DATE',
      'MISSING_EVENT_START_TIME',
      'MISSING_EVENT_END_TIME',
      'MISSING_EVENT_VIDEO_CONFERENCING_TYPE',
      'LEARNING_COURSE_CREATION_FAILED',
      'INVALID_VALUE',
      'MISSING_UNLOCK_CONDITION_CONTENT_ID',
      'MISSING_UNLOCK_CONDITION_UNLOCK_CONTENT_ID',
      'MISSING_UNLOCK_CONDITION_MIN_POINTS',
      'MISSING_UNLOCK_CONDITION_MODULE_ID',
      'BONUS_CONTENT_CANNOT_UNLOCK_MANDATORY_CONTENT',
      'LEARNING_CONTENT_NOT_LINKED_TO_MODULE',
      'UNLOCK_CONDITION_ALREADY_EXIST',
    ),
  },
  QuizImportErrorDTO: {
    ErrorEnum: errorsOf(
      'EXTRACTION_FAILED',
      'FILE_UPLOAD_FAILED',
      'MISSING_FILE',
      'INVALID_FILE_LINK',
      'MISSING_HEADER',
      'INVALID_HEADER',
      'MISSING_MANDATORY_VALUE',
      'INVALID_VALUE',
      'INVALID_ITEM_TYPE',
      'INVALID_NON_EXISTING_TEAMS',
      'EXISTING_CONTENT_ID',
      'INVALID_NUMBER_OF_ANSWERS',
      'INVALID_NUMBER_OF_CORRECT_ANSWERS',
      'QUIZ_CREATION_FAILED',
      'INVALID_TEST_PASSING_SCORE',
    ),
  },
} as const;
