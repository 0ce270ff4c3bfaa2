import { GET, POST } from '../core/operation';
import { RoleplayChatbotFeedbackDTO } from '../model/roleplay-chatbot-feedback-dto';
import { RoleplayChatbotParameterDTO } from '../model/roleplay-chatbot-parameter';

export const roleplayChatbotOperations = {
  createFeedbackUsingPOST: POST()(
    '/rest/roleplay_chatbot/feedback/{messageId}',
    (messageId: number, roleplayChatbotFeedbackDTO: RoleplayChatbotFeedbackDTO) => ({
      path: { messageId },
      body: { roleplayChatbotFeedbackDTO },
    }),
  ),
  endRolePlayChatSessionUsingPOST: POST()(
    '/rest/roleplay_chatbot/{channelId}/end_session',
    (channelId: number, quizId: number, moduleId: number) => ({
      path: { channelId },
      required: { quizId, moduleId },
      query: { quizId, moduleId },
    }),
  ),
  getUserParametersUsingGET: GET<{ roleplayChatbotParameters: RoleplayChatbotParameterDTO[] }>()(
    '/rest/roleplay_chatbot/{learningContentId}/play-parameters',
    (learningContentId: number) => ({ path: { learningContentId } }),
  ),
};
