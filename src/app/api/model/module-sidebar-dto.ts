import { PlayStatus } from './lot-response-result-dto';

/** The outline of a module beside a playing content. */
export interface ModuleSidebarDTO {
  sections: {
    section: { id: number; title: string; behindSchedule: boolean };
    content: ModuleOutlineEntry[];
  }[];
  /** The contents of a module without sections. */
  content: ModuleOutlineEntry[];
}

export interface ModuleOutlineEntry {
  appId: number;
  title: string;
  durationInSeconds?: number;
  isBonusContent: boolean;
  playStatus: PlayStatus;
}
