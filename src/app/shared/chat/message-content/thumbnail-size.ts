/** "large" in a message, "medium" in the message that it quotes, "small" above the composer. */
export type ThumbnailSize = 'large' | 'medium' | 'small';
