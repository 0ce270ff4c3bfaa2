import { DeviceInfo } from './device-info';
import { MediaTranscriptionFeedbackDTO } from './media-transcription-feedback-dto';

/** What a learner thinks of a roleplay chatbot's message. */
export interface RoleplayChatbotFeedbackDTO {
  sentiment: MediaTranscriptionFeedbackDTO['sentiment'];
  feedbackMessage: string;
  diagnosticInformation: DeviceInfo;
}
