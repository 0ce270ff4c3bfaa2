/** How often a content's questions are answered right; all rates from 0 to 1. */
export interface LearningContentQuestionsDetailsDTO {
  averageCorrectResponseRate?: number;
  learningContentPerformanceLevel: {
    levelTitle: string;
    learningContentPerformanceLevelQuestion: { questionTitle: string; correctResponseRate?: number }[];
  }[];
}
