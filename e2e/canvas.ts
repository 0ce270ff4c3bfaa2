import type { Locator } from '@playwright/test';
import { expect } from './support';

/** Where a canvas holds a colour, in pixels of the window. Nothing while it holds none of it. */
function paintedArea(canvas: Locator, color: string) {
  return canvas.evaluate((element: HTMLCanvasElement, wanted) => {
    const probe = new OffscreenCanvas(1, 1).getContext('2d')!;
    probe.fillStyle = wanted;
    probe.fillRect(0, 0, 1, 1);
    const rgba = probe.getImageData(0, 0, 1, 1).data;

    const { width, height } = element;
    const { data } = element.getContext('2d')!.getImageData(0, 0, width, height);
    const area = { left: Infinity, right: 0, top: Infinity, bottom: 0, pixels: 0, x: 0, y: 0 };
    const box = element.getBoundingClientRect();
    const scale = box.width / width;
    for (let pixel = 0; pixel < width * height; pixel++) {
      if (rgba.every((part, index) => Math.abs(part - data[4 * pixel + index]!) <= 2)) {
        const [x, y] = [box.x + (pixel % width) * scale, box.y + Math.floor(pixel / width) * scale];
        [area.left, area.right] = [Math.min(area.left, x), Math.max(area.right, x + scale)];
        [area.top, area.bottom] = [Math.min(area.top, y), Math.max(area.bottom, y + scale)];
        area.pixels++;
        // Its centre of gravity.
        area.x += (x - area.x) / area.pixels;
        area.y += (y - area.y) / area.pixels;
      }
    }
    return area.pixels ? area : undefined;
  }, color);
}

/** Waits until a chart shows a colour, and tells where. */
export async function drawnIn(canvas: Locator, color: string) {
  await canvas.scrollIntoViewIfNeeded();
  await expect.poll(() => paintedArea(canvas, color), `something in ${color}`).toBeDefined();
  return (await paintedArea(canvas, color))!;
}
