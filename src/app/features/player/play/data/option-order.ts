/** The numbers from 0 to count - 1, every order as likely as any other. */
export function randomPermutation(count: number): number[] {
  const order: number[] = [];
  for (let next = 0; next < count; next++) {
    order.splice(Math.floor(Math.random() * (next + 1)), 0, next);
  }
  return order;
}

/**
 * The options as they are shown. They are really put in this order, not only drawn so: arrow keys and
 * screen readers would otherwise jump about, and tell the order that the author wrote.
 */
export function applyRandomOptionOrder<Option>(
  options: readonly Option[],
  order: readonly number[],
): Option[] {
  return order.flatMap(index => options[index] ?? []);
}
