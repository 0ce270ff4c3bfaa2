/** A record that the server may not have numbered yet. */
export type Unsaved<Saved extends { id: number }> = Omit<Saved, 'id'> & { id?: number };
