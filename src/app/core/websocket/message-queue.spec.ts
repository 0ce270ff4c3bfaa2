import { MessageQueue } from './message-queue';

it('handles a burst in order, with turns for others in between', async () => {
  const turns = vi.spyOn(MessagePort.prototype, 'postMessage');
  const log: number[] = [];
  const queue = new MessageQueue<number>(item => {
    const end = performance.now() + 2;
    while (performance.now() < end) {
      // Each item keeps the page busy for a moment.
    }
    log.push(item);
  });
  const items = Array.from({ length: 30 }, (_, index) => index);
  items.forEach(item => queue.add(item));
  await vi.waitFor(() => expect(log).toEqual(items));
  // One turn for each few milliseconds of work.
  expect(turns.mock.calls.length).toBeGreaterThan(4);
});
