/** The ids that are ticked in a map of check boxes, in rising order. */
export function truthyKeysToIds(selection: Readonly<Record<string, boolean | undefined>>): number[] {
  return Object.keys(selection)
    .filter(id => selection[id])
    .map(id => parseInt(id, 10));
}
