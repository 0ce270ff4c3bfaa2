/** The kind of a card in the feed. */
export type PostType = 'NEWS' | 'ALERT' | 'SURVEY';
