import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** The learner or the opponent, as the steps of a level show them. */
export type Player = Partial<Pick<UserProfileDTO, 'screenName' | 'avatar'>>;
