/*
 * Holds one scenario: an introduction video, a question, and answers that each have a video of
 * their own.
 */
import { MediaDTO } from './media-dto';

export interface ScenarioBasedLearningContentDTO {
  introductionVideo: MediaDTO;
  question: string;
  answers: { answer: string; isCorrect: boolean; video: MediaDTO }[];
}
