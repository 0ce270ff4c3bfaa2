/** Lets the browser draw and take input before the work goes on. */
export const nextTask = (): Promise<void> => new Promise(resolve => setTimeout(resolve));

/** Not every browser has it, and TypeScript doesn't know it yet. */
interface WithScheduler {
  scheduler?: { yield?(): Promise<void> };
}

/** Splits urgent work: it goes on in a task of its own, but ahead of the timers and answers that wait. */
export const splitTask = (): Promise<void> => (window as WithScheduler).scheduler?.yield?.() ?? nextTask();
