import { DeviceInfo } from './device-info';
import { EnumValue, enumOf } from './enum-of';

/** What a user thinks of the transcript of a spoken answer. */
export interface MediaTranscriptionFeedbackDTO {
  sentiment: EnumValue<typeof MediaTranscriptionFeedbackDTO.SentimentEnum>;
  /** Only when the user corrected the transcript. */
  modifiedTranscription?: string;
  feedbackMessage: string;
  channelId: number;
  diagnosticInformation: DeviceInfo;
}

export const MediaTranscriptionFeedbackDTO = {
  SentimentEnum: enumOf('POSITIVE', 'NEGATIVE'),
};
