/*
 * Describes how the server explains a refusal: a code to branch on and a text to show.
 */
import { EnumValue, enumOf } from './enum-of';

/** The body of a refused request. */
export interface ErrorResponseDTO {
  /**
   * Either field may be absent, so callers need a fallback for both.
   */
  errorCode?: EnumValue<typeof ErrorResponseDTO.ErrorCodeEnum>;
  /** In the user's language. */
  errorMessage?: string;
}

/**
 * The list binds the compiler only; a code that is not in it can still arrive at run time.
 */
export const ErrorResponseDTO = {
  ErrorCodeEnum: enumOf(
    'UNKNOWN',
    'RATE_LIMITED',
    'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS',
    'STREAMS_INVALID_STREAM_CATEGORY_PARENT',
    'TEAM_NAME_ALREADY_EXISTS',
    'EXPIRED_BONUS_LEARNING_CONTENT',
    'CANNOT_PLAY_MANUAL_TASK',
    'LEARNING_CONTENT_LINKED_TO_UNLOCK_CONDITION',
    'INVALID_USERNAME',
    'USERNAME_ALREADY_EXISTS',
    'EMAIL_ALREADY_EXISTS',
    'CONTENT_TOO_LARGE',
    'TEMPORARILY_UNAVAILABLE',
  ),
};
