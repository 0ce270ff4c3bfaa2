import type { Area } from '../core/area';
import { signIn } from './sign-in';
import { unread } from './unread';
import { users } from './users';
import { utilities } from './utilities';

export const AREAS: Area[] = [utilities, signIn, unread, users];
