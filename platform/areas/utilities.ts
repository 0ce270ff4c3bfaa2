/*
 * Answers small requests that stand on their own: server time, version and endpoint, time zones,
 * sample mails, feedback and push subscriptions. Only the feedback has state, one list per company
 * that createMessageUsingPOST fills and listUsingGET pages through.
 */
import { feedbackOperations } from '../../src/app/api/feedback/feedback.operations';
import type { MessageFeedbackDTO } from '../../src/app/api/model/message-feedback-dto';
import { pushNotificationOperations } from '../../src/app/api/push-notification/push-notification.operations';
import { utilsOperations } from '../../src/app/api/utils/utils.operations';
import { answer, type Area } from '../core/area';
import { stateOf } from '../core/company';
import { deliver } from '../core/outbox';
import { refuse } from '../core/refusal';

const feedbackOf = stateOf((): MessageFeedbackDTO[] => []);

/** The clock, the feedback that people send, and what else belongs to no area. */
export const utilities: Area = {
  routes: [
    ...answer(
      utilsOperations,
      {
        // Date.now() counts milliseconds and the answer is in whole seconds: 1999 becomes 1.
        timeUsingGET: () => Math.floor(Date.now() / 1000),
        buildVersionUsingGET: () => ({ version: '1.0.0' }),
        baseEndpointUsingGET: ({ company }) => ({ endpoint: company.origin }),
      },
      ['timeUsingGET', 'buildVersionUsingGET', 'baseEndpointUsingGET'],
    ),
    ...answer(utilsOperations, {
      getSupportedTimezoneNamesUsingGET: () => Intl.supportedValuesOf('timeZone'),
      // needs is taken out of the call and used on its own, so it must work without the call as
      // its this.
      sendAllMailsUsingPOST: ({ company, me, needs }) => {
        needs('manage:enterprise');
        for (const mail of ['Welcome', 'Password reset', 'Reminder']) {
          // The samples go to the caller, not to the people of the company.
          deliver(company, me, 'EMAIL', `Sample of the e-mail "${mail}"`);
        }
      },
    }),
    ...answer(feedbackOperations, {
      createMessageUsingPOST: ({ company, body }) => {
        const { message = '', attachedMedia = [], diagnosticInformation } = body<MessageFeedbackDTO>();
        // A message of spaces only is refused, as is one without diagnosticInformation.
        if (!message.trim() || !diagnosticInformation) {
          return refuse(400);
        }
        // New feedback goes to the front, so the first page shows the latest.
        feedbackOf(company).unshift({ message, attachedMedia, diagnosticInformation });
      },
      // This feedback is accepted and dropped; it does not appear in the list.
      createSTTFeedbackUsingPOST: () => undefined,
      listUsingGET: ({ company, needs, query }) => {
        needs('manage:enterprise');
        return query.page(feedbackOf(company));
      },
    }),
    // No phone is behind this server: it takes the push tokens and sends nothing.
    ...answer(pushNotificationOperations, {
      subscribeUsingPOST: () => undefined,
      unsubscribeUsingPOST: () => undefined,
    }),
  ],
};
