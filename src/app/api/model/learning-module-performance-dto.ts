/** The points that a learner has earned in a module. */
export interface LearningModulePerformanceDTO {
  totalPoints: number;
  totalPointsEarned: number;
  /** The contents of a module without sections. */
  learningContents?: ContentPerformance[];
  sections?: SectionPerformance[];
}

export interface SectionPerformance {
  id: number;
  title: string;
  completed: boolean;
  /** From 0 to 1. */
  progress: number;
  behindSchedule: boolean;
  earnedPoints: number;
  totalPoints: number;
  learningContents: ContentPerformance[];
}

export interface ContentPerformance {
  id: number;
  title: string;
  earnedPoints: number;
  totalPoints: number;
}
