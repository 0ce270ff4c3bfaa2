/*
 * Sets one status for all the listed modules together.
 */
import { ModuleStatus } from './learning-module-dto';

export interface LearningModuleBatchUpdateDTO {
  moduleIds: number[];
  status: ModuleStatus;
}
