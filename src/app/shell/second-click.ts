const CONTROLS =
  'a, button, input, select, textarea, label, summary, mat-option, mat-select, .cdk-overlay-backdrop';
/**
 * Two presses that are so close in time and place are one double click; slower ones are meant. The browser also
 * counts the presses of a mouse, but those of half a second, too; and it doesn't count taps.
 */
const DOUBLE_CLICK = { ms: 350, px: 30 };

interface Press {
  control: Element | null;
  name: string;
  time: number;
  x: number;
  y: number;
}

/**
 * The first half of a double click may bring something else below the pointer: a dialog, the page behind one,
 * the next step, or "Stop" in place of "Start". The second half was meant for what was there, and does nothing.
 */
export function ignoreSecondClicks(): void {
  let first: Press | undefined;
  let isTouch = false;
  let isStray = false;

  listen('pointerdown', ({ pointerType }) => (isTouch = pointerType === 'touch'));
  listen('mousedown', event => {
    const press = pressOf(event);
    const isSecond = (isTouch || event.detail > 1) && !!first && isDoubleClick(first, press);
    isStray = isSecond && (press.control !== first?.control || press.name !== first?.name);
    if (isStray) {
      stop(event);
    } else {
      first = press;
    }
  });
  // Clicks that keys and scripts make have no detail.
  listen('click', event => isStray && event.detail > 0 && stop(event));
}

function listen<Kind extends 'click' | 'mousedown' | 'pointerdown'>(
  kind: Kind,
  hear: (event: WindowEventMap[Kind]) => void,
): void {
  window.addEventListener(kind, hear, { capture: true });
}

function pressOf({ target, timeStamp: time, clientX: x, clientY: y }: MouseEvent): Press {
  const control = target instanceof Element ? target.closest(CONTROLS) : null;
  const name = `${control?.ariaLabel ?? ''} ${control?.textContent ?? ''}`;
  return { control, name, time, x, y };
}

const isDoubleClick = (one: Press, other: Press) =>
  other.time - one.time < DOUBLE_CLICK.ms && Math.hypot(other.x - one.x, other.y - one.y) < DOUBLE_CLICK.px;

function stop(event: Event): void {
  event.stopImmediatePropagation();
  event.preventDefault();
}
