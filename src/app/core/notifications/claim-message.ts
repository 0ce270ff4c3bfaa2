/** Long enough for the slowest tab to have received the same message. */
const CLAIM_MS = 30_000;

const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));

/**
 * Every open tab receives every message. The first to claim one acts for all of them; a tab that
 * would rather leave it to another waits for `patience` milliseconds first.
 */
export async function claimMessage(message: string, patience: number): Promise<boolean> {
  // Browsers offer locks only on secure pages.
  if (!('locks' in navigator)) {
    return true;
  }
  await pause(patience);
  return new Promise(resolve => {
    void navigator.locks.request(`marlune-message-${message}`, { ifAvailable: true }, lock => {
      resolve(!!lock);
      return lock ? pause(CLAIM_MS) : undefined;
    });
  });
}
