import {
  LearningModulePerformanceDTO,
  SectionPerformance,
} from '@app/api/model/learning-module-performance-dto';

/** A section of the module, or without an id all of a module that has none. */
export type PerformanceSection = Partial<SectionPerformance> &
  Pick<SectionPerformance, 'title' | 'earnedPoints' | 'totalPoints' | 'learningContents'>;

export interface ModulePerformance extends Omit<LearningModulePerformanceDTO, 'sections'> {
  sections?: PerformanceSection[];
}

/** Gives the contents of a module without sections one section with this title, as far on as the module. */
export function withSections(
  performance: LearningModulePerformanceDTO,
  title: string,
  progress = 0,
): ModulePerformance {
  const { sections, learningContents, totalPointsEarned: earnedPoints, totalPoints } = performance;
  const whole = { title, earnedPoints, totalPoints, progress, completed: progress === 1 };
  return sections || !learningContents?.length
    ? performance
    : { ...performance, sections: [{ ...whole, learningContents }] };
}

/** From 0 degrees for no points to 180 for all of them. */
export function needleAngle({ totalPoints, totalPointsEarned }: ModulePerformance): number {
  return totalPoints && totalPointsEarned ? Math.min((180 * totalPointsEarned) / totalPoints, 180) : 0;
}
