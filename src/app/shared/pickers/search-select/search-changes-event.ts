/** What a list of search results asks its container for. */
export interface SearchChangesEvent {
  value: string;
  /** From 0. */
  page: number;
  /** A new search, or the next page of the current one. */
  src: 'input' | 'scroll';
}
