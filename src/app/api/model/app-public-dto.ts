/*
 * Describes a learning content together with the values its type, status and leaderboard type may
 * take. The interface and the constant share the name `AppPublicDTO`: the constant lists the
 * values at run time, and the field types are derived from it, so a value is added in one place.
 */
import { EnumValue, enumOf } from './enum-of';
import { MediaDTO } from './media-dto';
import { RoleplayChatbotDTO } from './roleplay-chatbot-dto';
import { TaskbaseContentDTO } from './taskbase-content-dto';

/** A learning content as its authors keep it. */
export interface AppPublicDTO {
  appId: number;
  appType?: string;
  title: string;
  /** HTML. */
  description: string;
  logo?: MediaDTO;
  contentType: ContentType;
  /** The company's own id of the content. */
  externalId?: string;
  status: ContentStatus;
  durationInSeconds?: number;
  isBonusContent?: boolean;
  bonusContentEndDate?: string | null;
  creatorId?: number;
  creatorScreenName?: string;
  creatorAvatar?: MediaDTO;
  /** The levels, in their order. */
  lotListIds?: number[];
  /** Where an external content starts. */
  launchUrl?: string;
  /**
   * Optional as a whole, but once present it needs all three strings.
   */
  ltiQuizDetail?: { ltiName: string; consumerKey: string; sharedSecret: string };
  /**
   * `Partial`: even when the object is there, each of its fields may be missing.
   */
  roleplayChatbotDTO?: Partial<RoleplayChatbotDTO>;
  taskbaseContentDTO?: TaskbaseContentDTO;

  pointsLabel?: string;
  winLabel?: string;
  lostLabel?: string;
  tieLabel?: string;
  nextLevelLabel?: string;
  leaderboardEnabled?: boolean;
  /**
   * `typeof` refers to the constant further down, not to this interface.
   */
  leaderboardType?: EnumValue<typeof AppPublicDTO.LeaderboardTypeEnum>;
  leaderboardSize?: number;
  isRepetitionAllowed?: boolean;
  /** Null: as often as the learner likes. */
  maxRepetitions?: number | null;
  playAgainstOpponent?: boolean;
  forceBotOpponents?: boolean;
  alwaysShowExplanation?: boolean;
  isTest?: boolean;
  /**
   * May be null as well as absent, so a truthiness test would treat 0 like no value.
   */
  minimumRequiredPoints?: number | null;
  manualOrderIndex?: number;
}

export type ContentType = EnumValue<typeof AppPublicDTO.ContentTypeEnum>;
export type ContentStatus = EnumValue<typeof AppPublicDTO.StatusEnum>;

/**
 * Exported under the interface's name, so one import gives both the type and the lists.
 */
export const AppPublicDTO = {
  StatusEnum: enumOf('APPROVED', 'ARCHIVED', 'CANCELLED', 'DRAFT', 'DRAW', 'FINISHED', 'PLAY', 'SCHEDULED'),
  LeaderboardTypeEnum: enumOf('BOTTOM', 'TOP'),
  ContentTypeEnum: enumOf(
    'TRELVA',
    'XAPI',
    'SBL',
    'TASKBASE',
    'HTML',
    'LTI',
    'MANUAL_TASK',
    'ROLEPLAY_CHATBOT',
  ),
};
