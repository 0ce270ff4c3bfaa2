/*
 * Declares the requests that send feedback on messages and on media transcriptions, and the one
 * that lists message feedback.
 */
import { GET, POST, paging } from '../core/operation';
import { MediaTranscriptionFeedbackDTO } from '../model/media-transcription-feedback-dto';
import { MessageFeedbackDTO } from '../model/message-feedback-dto';

/**
 * For a transcription one function supplies two parts: the id goes into the path, the feedback
 * into the body. The list's `enterprise` is optional.
 */
export const feedbackOperations = {
  createMessageUsingPOST: POST()('/rest/feedback/create', (messageFeedbackDTO: MessageFeedbackDTO) => ({
    body: { messageFeedbackDTO },
  })),
  createSTTFeedbackUsingPOST: POST()(
    '/rest/feedback/transcription/{transcriptionId}',
    (transcriptionId: number, mediaTranscriptionFeedbackDTO: MediaTranscriptionFeedbackDTO) => ({
      path: { transcriptionId },
      body: { mediaTranscriptionFeedbackDTO },
    }),
  ),
  listUsingGET: GET<MessageFeedbackDTO[]>()(
    '/rest/feedback/list',
    (enterprise?: number) => ({ query: { enterprise } }),
    paging,
  ),
};
