/** The values that many areas share; durations in milliseconds, lengths in characters. */
export const APP_CONSTANTS = {
  /** Quiet time before a search or filter input is acted upon. */
  debounceInMs: 500,
  /** Items per page of every paged list; pages count from 0. */
  pageSize: 20,
  /** Chat messages per page; a page with fewer ends the history. */
  chatMessagesSize: 50,
  debounceForResize: 200,
  intervalInMsForVersion: 60_000,
  defaultLanguage: 'en-US',
  coachingMaxRating: 5,
  maxTags: 10,
  commentPageSize: 5,
  /** Time offline before the connection counts as lost. */
  offlineDelay: 10_000,
  postTitleMaxLength: 90,
  surveyTitleMaxLength: 90,
  surveyOptionMaxLength: 60,
  sectionTitleMaxLength: 60,
  characterLimit: 1000,
  wsPongTimeoutMs: 10_000,
  wsPingIntervalMs: 20_000,
  wsReconnectTimeoutMs: 1000,
  reloginTimeoutMs: 10_000,
  autologinDelayMs: 1000,
  chatPendingMessageTimeoutMs: 3000,
  chatMessagesHistorySize: 1000,
  /** Every account sees the note of a release once. */
  releaseNoteInfo: { showReleaseNote: true, releaseDate: '2024-08-12' },
} as const;
