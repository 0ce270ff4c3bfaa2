/*
 * Describes a live event: its module, its time span, where it is held and who may attend. One name
 * serves as both the type and the constant with the conference kinds, so a single import brings
 * both.
 */
import { EnumValue, enumOf } from './enum-of';
import { LearningModuleDTO } from './learning-module-dto';
import { LearningModuleEventTargetDTO } from './learning-module-event-target-dto';
import { MediaDTO } from './media-dto';
import { UserProfileDTO } from './user-profile-dto';

/** A live event of a module. */
export interface LearningModuleEventDetailsDTO {
  id: number;
  title: string;
  description?: string;
  logo?: MediaDTO;
  /**
   * Only these three fields are present; the rest of the module has to be loaded by its id.
   */
  module: Pick<LearningModuleDTO, 'id' | 'title' | 'code'>;
  startDate: string;
  endDate: string;
  host?: UserProfileDTO;
  eventConferenceType: EnumValue<typeof LearningModuleEventDetailsDTO.EventConferenceTypeEnum>;
  conferenceUrl?: string;
  venueName?: string;
  venueAddress?: string;
  venueLink?: string;
  started?: boolean;
  ended?: boolean;
  recordings?: { recordingUrl: string }[];
  targets?: LearningModuleEventTargetDTO;
}

export const LearningModuleEventDetailsDTO = {
  /** The platform's own conference, one elsewhere, or none. */
  EventConferenceTypeEnum: enumOf('BBB', 'OTHERS', 'NONE'),
};
