import type { EmergencyAlertDTO } from '../../src/app/api/model/emergency-alert-dto';
import type { EnterpriseDTO } from '../../src/app/api/model/enterprise-dto';
import type { NotificationType } from '../../src/app/api/model/notification-dto';
import type { RavlexSurveyDTO } from '../../src/app/api/model/ravlex-survey-dto';
import type { SurveyDTO } from '../../src/app/api/model/survey-dto';
import type { Person, Team } from '../core/company';

/** What a company starts with. People, teams and files are named as their company names them. */
export interface CompanySeed {
  /** Everybody's password at first. */
  password: string;
  /** Whom to sign in as to see what: user name and role in a word or two. */
  accounts: Record<string, string>;
  enterprise: EnterpriseDTO;
  /** The file with its logo, and the one with its terms of use. */
  logo: string;
  terms: string;
  /** Pictures that some people chose for their profiles. */
  pictures: string[];
  people: Person[];
  teams: Team[];
  news: NewsSeed[];
  alerts: AlertSeed[];
  surveys: SurveySeed[];
  addOnSurveys: Omit<RavlexSurveyDTO, 'link'>[];
  chats: ChatSeed[];
  notifications: NotificationSeed[];
  library: LibrarySeed;
}

export interface NewsSeed {
  by: string;
  /** Teams; none: the whole company. */
  to?: string[];
  /** Below 0: still to be published. */
  hoursAgo: number;
  title: string;
  message: string;
  tags: string[];
  files?: string[];
  pinned?: boolean;
  markAsReadEnabled?: boolean;
  commentsDisabled?: boolean;
  likes?: number;
  readers?: number;
  comments?: [by: string, message: string, hoursAgo: number][];
  translations?: Record<string, [title: string, message: string]>;
}

export interface AlertSeed {
  by: string;
  to: string[];
  message: string;
  hoursAgo: number;
  status?: EmergencyAlertDTO['status'];
}

export interface SurveySeed extends Pick<
  SurveyDTO,
  | 'title'
  | 'description'
  | 'status'
  | 'questions'
  | 'isAnonymousSurvey'
  | 'durationLimit'
  | 'closingDate'
  | 'goLiveDate'
> {
  by: string;
  to: string[];
  hoursAgo: number;
}

export interface ChatSeed {
  /** None for a talk of two people. */
  title?: string;
  /** A chat of whole teams, or of these people. */
  teams?: string[];
  people?: string[];
  messages: [by: string, text: string, hoursAgo: number][];
}

/** What came in from areas that keep their own records. */
export interface NotificationSeed {
  by: string;
  type: NotificationType;
  body: string;
  objectId: number;
  parentObjectId?: number;
  hoursAgo: number;
}

/** What the search finds in the learning and streams areas. */
export interface LibrarySeed {
  contents: { id: number; title: string; description: string; moduleId?: number; moduleName?: string }[];
  streamPosts: { id: number; title: string; message: string; stream: { id: number } }[];
}
