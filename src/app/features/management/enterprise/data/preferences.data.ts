/*
 * Supplies the switches from which both the form and the page are made: `createEnterpriseForm`
 * builds a control for each name, and the page shows the entries in this order. A name is thus
 * also a key of the form's value. `newsCommentingDisabledByDefault` and `automaticLoginDisabled`
 * state the opposite of the profile's fields and are negated in `enterprise-form.ts`. `as const`
 * keeps the names literal, while `satisfies` checks the labels without widening them.
 */
import { TextKey } from '@app/core/language/text-key';

/** The company's switches, in the order in which they are shown. */
export const PREFERENCES = [
  { name: 'emailReminders', label: 'enterprise_email_reminder' },
  { name: 'newscomments', label: 'enterprise_news_comments', help: 'enterprise_news_comments_help' },
  {
    name: 'newsReadConfirmationEnabledByDefault',
    label: 'enterprise_request_read_confirmation',
    help: 'enterprise_request_read_confirmation_help',
  },
  {
    name: 'newsCommentingDisabledByDefault',
    label: 'enterprise_disable_commenting',
    help: 'enterprise_disable_commenting_help',
  },
  {
    name: 'allowGuestUserNewsInteraction',
    label: 'enterprise_allow_guest_user_news_interaction',
    help: 'enterprise_allow_guest_user_news_interaction_help',
  },
  {
    name: 'showMessageTextsInPushNotifications',
    label: 'enterprise_message_texts_in_push_notifications',
    help: 'enterprise_message_texts_in_push_notifications_help',
  },
  {
    name: 'userProfileEditingDisabled',
    label: 'enterprise_user_profile_editing_disable',
    help: 'enterprise_user_profile_editing_disable_help',
  },
  {
    name: 'automaticLoginDisabled',
    label: 'enterprise_user_autologin_disable',
    help: 'enterprise_user_autologin_disable_disable_help',
  },
  { name: 'newsCommentNotifications', label: 'enterprise_news_comment_notifications' },
  { name: 'learningContentNotifications', label: 'enterprise_quiz_notifications' },
  { name: 'voiceMessaging', label: 'enterprise_voice_messaging', help: 'enterprise_voice_messaging_help' },
  {
    name: 'emailCompanyLookAndFeel',
    label: 'enterprise_email_company_look_and_feel',
    help: 'enterprise_email_company_look_and_feel_help',
  },
  { name: 'showTermsOfUse', label: 'accept_terms_of_use', help: 'accept_terms_of_use_help' },
] as const satisfies { name: string; label: TextKey; help?: TextKey }[];

/**
 * Follows the list by itself: a new entry adds its name here and to the form's typed controls, and
 * a removed one makes code that still uses it fail to compile.
 */
export type PreferenceName = (typeof PREFERENCES)[number]['name'];
