import { MediaDTO } from './media-dto';
import { RoleplayChatbotParameterDTO } from './roleplay-chatbot-parameter';

/** How a roleplay chatbot looks, speaks and judges. */
export interface RoleplayChatbotDTO {
  botAvatar?: MediaDTO;
  botName: string;
  generalInfoMessage?: string;
  scenarioMessage?: string;
  feedbackMessage?: string;
  parameter: RoleplayChatbotParameterDTO[];
  attachedMedia: MediaDTO[];
  behaviourPrompt?: string;
  evaluationPrompt: string;
  evaluationSummaryPrompt?: string;
  /** From 0 to 2; sent as it was typed. */
  temperature?: number | string | null;
  botVoice: string;
}
