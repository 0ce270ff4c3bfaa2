/*
 * Describes a user's profile as it is exchanged with the server and holds the value sets for its
 * coded fields. `UserProfileDTO` is both an interface and a constant: types vanish at run time, so
 * the constant carries the values, and types such as `Role` are derived from it.
 */
import { EnumValue, enumOf } from './enum-of';
import { MediaDTO } from './media-dto';
import { TeamProfileDTO } from './team-profile-dto';

export interface UserProfileDTO {
  userId: number;
  screenName: string;
  enterpriseId?: number;
  username?: string;
  firstName?: string;
  lastName?: string;
  /** The job title. */
  title?: string;
  email?: string;
  phoneNumber?: string;
  /** As dd-MM-yyyy. */
  dateOfBirth?: string | null;
  gender?: EnumValue<typeof UserProfileDTO.GenderEnum> | null;
  locations?: string[];
  /** ISO 3166-1 alpha-2. */
  country?: string;
  profileDescription?: string;
  avatar?: MediaDTO;
  role?: Role | null;
  accountStatus?: AccountStatus;
  /** Managed by an external directory. */
  external?: boolean;
  expirationDate?: string;
  teams?: TeamProfileDTO[];
  teamIds?: number[];
  isOutOfOffice?: boolean;
  /**
   * May be absent or an explicit null, so a check for undefined alone is not enough.
   */
  outOfOfficeStart?: string | null;
  outOfOfficeEnd?: string | null;
  outOfOfficeMessage?: string | null;
  properties?: { preferredLanguage?: string; emailReminders?: boolean };
  newsFeedNotificationsMuted?: boolean;
  streamNotificationsMuted?: boolean;
  allChannelsMuted?: boolean;
  mostUsedTags?: string[];
  /** Only sent, when a user is created. */
  plainPassword?: string;
}

export type AccountStatus = EnumValue<typeof UserProfileDTO.AccountStatusEnum>;
export type Role = EnumValue<typeof UserProfileDTO.RoleEnum>;

/**
 * Without `as const` the role strings would widen to `string`, and types derived from them could
 * no longer tell one role from another.
 */
export const UserProfileDTO = {
  LanguagesEnum: enumOf('EN', 'DE', 'FR', 'IT', 'PT', 'ES'),
  GenderEnum: enumOf('MALE', 'FEMALE', 'OTHER'),
  AccountStatusEnum: enumOf('ACTIVE', 'SUSPENDED', 'BOT', 'DELETED'),
  RoleEnum: {
    USER: 'ROLE_USER',
    GUEST_USER: 'ROLE_GUEST_USER',
    ADMIN: 'ROLE_ADMIN',
    SCIM: 'ROLE_SCIM',
  },
} as const;
