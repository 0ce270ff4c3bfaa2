const PREFIX = 'marlune-signed-in ';

/** Tells the other tabs as whom this one works, for as long as the page lives. They never see its tokens. */
export function announceAccount(id: string): void {
  // Browsers offer locks only on secure pages.
  if ('locks' in navigator) {
    void navigator.locks.request(PREFIX + id, { mode: 'shared' }, () => new Promise(() => undefined));
  }
}

/** The ids of the accounts that the open tabs work as. */
export async function accountsOfTabs(): Promise<string[]> {
  const { held = [] } = 'locks' in navigator ? await navigator.locks.query() : {};
  return held.flatMap(({ name = '' }) => (name.startsWith(PREFIX) ? name.slice(PREFIX.length) : []));
}
