import { TeamProfileDTO } from './team-profile-dto';

/** A module's progress for an audience or for one user; all rates from 0 to 1. */
export interface ModuleProgressDetailsDTO {
  moduleTitle: string;
  moduleCompletionRate: number;
  /** Some contents don't count. */
  containsBonusOrUnpublishedLearningContent: boolean;
  /** The audience, when it is a team. */
  teamProfile?: TeamProfileDTO | null;
  learningSectionProgress?: SectionProgressDTO[];
  /** The contents of a module without sections, or the chosen one. */
  learningContentProgress?: ContentProgressDTO[];
}

export interface SectionProgressDTO {
  sectionId: number;
  sectionTitle: string;
  sectionCompletionRate: number;
  learningContentProgress: ContentProgressDTO[];
}

export interface ContentProgressDTO {
  learningContentId: number;
  learningContentTitle: string;
  learningContentExternalId?: string;
  learningContentCompletionRate: number;
}
