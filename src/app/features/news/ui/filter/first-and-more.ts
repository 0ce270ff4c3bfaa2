/** "Shops", or "Shops, +2" for three. */
export function firstAndMore([first = '', ...others]: readonly string[]): string {
  return others.length ? `${first}, +${others.length}` : first;
}
