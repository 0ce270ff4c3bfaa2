import { ContentStatus, ContentType } from './app-public-dto';

/** A row of the content library. */
export interface LearningContentListItem {
  learningContent: {
    appId: number;
    externalId?: string;
    title: string;
    contentType: ContentType;
    status: ContentStatus;
    /** The planned publication. */
    startTimestamp?: string;
    isTest: boolean;
    /** The creation. */
    timestamp: string;
    creatorScreenName: string;
  };
  modules: { code?: string; title: string }[];
}
