import { TeamTarget, UserTarget } from './learning-targets-dto';

/** Who may attend an event. */
export interface LearningModuleEventTargetDTO {
  /** Everyone who has the event's module. */
  sharedWithModule: boolean;
  teams: TeamTarget[];
  users: UserTarget[];
}
