import type { Area } from '../core/area';
import { alerts } from './alerts';
import { chat } from './chat';
import { enterprise } from './enterprise';
import { media } from './media';
import { news } from './news';
import { notifications } from './notifications';
import { permissions } from './permissions';
import { search } from './search';
import { signIn } from './sign-in';
import { surveyAddOn } from './survey-add-on';
import { surveys } from './surveys';
import { teams } from './teams';
import { unread } from './unread';
import { users } from './users';
import { utilities } from './utilities';

export const AREAS: Area[] = [
  ...[utilities, signIn, permissions, enterprise, users, teams, media],
  ...[news, alerts, surveys, surveyAddOn, notifications, search, chat, unread],
];
