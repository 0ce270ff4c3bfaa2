/** What pages keep in their entry of the history. The sign-in that a reload leads through passes on this alone. */
export interface KeptValues extends Record<string, unknown> {
  kept?: Record<string, unknown>;
}

export function keptOf(state: unknown): KeptValues {
  const { kept } = (state ?? {}) as KeptValues;
  return kept ? { kept } : {};
}
