import { MessageQueue } from './message-queue';

it('handles a burst in order, with turns for others in between', async () => {
  const log: (number | 'other')[] = [];
  const queue = new MessageQueue<number>(item => {
    const end = performance.now() + 2;
    while (performance.now() < end) {
      // Each item keeps the page busy for a moment.
    }
    log.push(item);
  });
  const items = Array.from({ length: 30 }, (_, index) => index);
  items.forEach(item => queue.add(item));
  const other = setInterval(() => log.push('other'));
  await vi.waitFor(() => expect(log).toContain(29));
  clearInterval(other);

  expect(log.filter(entry => entry !== 'other')).toEqual(items);
  expect(log.indexOf('other')).toBeLessThan(log.indexOf(15));
});
