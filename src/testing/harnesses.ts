import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';

const PRESSABLE = 'button, a, summary, [role=button], [role=menuitem], [role=option], [role=tab]';
const FIELDS = 'input, textarea, select';

// Taken before any test fakes the timers.
const { setTimeout: setRealTimeout } = globalThis;

/** Waits for the answers that are due, for what follows from them, and for the screen to show it. */
export async function settle(): Promise<void> {
  await new Promise(resolve => setRealTimeout(resolve));
  TestBed.tick();
  let isStable = false;
  const stable = TestBed.inject(ApplicationRef)
    .whenStable()
    .then(() => (isStable = true));
  while (!isStable && !isGuardAsking()) {
    await Promise.race([stable, new Promise(resolve => setRealTimeout(resolve, 10))]);
  }
  if (!isStable) {
    TestBed.tick();
  }
}

/** A navigation that waits for the answer to a dialog keeps the application from ever being stable. */
const isGuardAsking = () =>
  !!document.querySelector(DialogHarness.selector) && !!TestBed.inject(Router).currentNavigation();

const textOf = (element: Element) => element.textContent.replace(/\s+/g, ' ').trim();

/** What a user or a screen reader would call a control. */
function namesOf(element: Element): (string | null)[] {
  const labels = (element as Partial<HTMLInputElement>).labels ?? [];
  const names = ['aria-label', 'placeholder'].map(attribute => element.getAttribute(attribute));
  return [textOf(element), ...[...labels].map(textOf), ...names];
}

/** A part of the screen as a user reads and works it. Whatever acts waits for its control, and then settles. */
export class ViewHarness {
  constructor(readonly host: HTMLElement) {}

  /** The text of the whole part, or of the first element that fits; nothing when there is none. */
  readonly text = (selector?: string): string | undefined =>
    selector ? this.texts(selector)[0] : textOf(this.host);

  readonly texts = (selector: string): string[] => [...this.host.querySelectorAll(selector)].map(textOf);

  /** The button, link or entry of an open menu with this text or label, as it is now. */
  readonly button = (name: string | RegExp): HTMLElement | undefined => this.control(PRESSABLE, name);

  /** The field with this label or placeholder, as it is now. */
  readonly field = (name: string | RegExp): HTMLInputElement | undefined => this.control(FIELDS, name);

  /** Clicks a button, link, entry of an open menu, checkbox or radio button. */
  readonly press = async (name: string | RegExp): Promise<void> => {
    const control = await this.usable(`${PRESSABLE}, [type=checkbox], [type=radio]`, name);
    control.click();
    if (control.matches('[aria-haspopup=menu]')) {
      // The code of the menus comes with the first of them.
      await vi.dynamicImportSettled();
    }
    await settle();
  };

  /** Replaces the text of a field, and leaves it. */
  readonly type = async (name: string | RegExp, text: string): Promise<void> => {
    const field = await this.usable<HTMLInputElement>(FIELDS, name);
    field.value = text;
    ['input', 'change', 'blur'].forEach(type => field.dispatchEvent(new Event(type, { bubbles: true })));
    await settle();
  };

  private control<Control extends HTMLElement>(selector: string, name: string | RegExp): Control | undefined {
    const isWanted = (text: string | null) =>
      name instanceof RegExp ? name.test(text ?? '') : text === name;
    // Menus and lists of options stand outside of what opened them, and above it.
    return [...document.querySelectorAll('[role=menu], [role=listbox]'), this.host]
      .flatMap(part => [...part.querySelectorAll<Control>(selector)])
      .find(control => namesOf(control).some(isWanted));
  }

  private usable<Control extends HTMLElement>(selector: string, name: string | RegExp): Promise<Control> {
    return vi.waitFor(() => {
      const control = this.control<Control>(selector, name);
      if (!control || control.matches(':disabled, [aria-disabled=true]')) {
        throw new Error(`"${name}" is ${control ? 'disabled' : 'missing'} in: ${this.text()}`);
      }
      return control;
    });
  }
}

/** Waits for the last element that fits: of several dialogs, the one on top. */
async function shown(selector: string, within: ParentNode = document): Promise<HTMLElement> {
  const element = await vi.waitFor(() => {
    const last = [...within.querySelectorAll<HTMLElement>(selector)].at(-1);
    if (!last) {
      throw new Error(`Nothing on screen fits ${selector}.`);
    }
    return last;
  });
  await settle();
  return element;
}

export class NoticeHarness extends ViewHarness {
  static readonly selector = 'trelva-snack-bar-notification';

  static async find(): Promise<NoticeHarness> {
    return new NoticeHarness(await shown(NoticeHarness.selector));
  }

  /** The message of the notice that is on screen now. */
  static message(): string | undefined {
    return new ViewHarness(document.body).text(`${NoticeHarness.selector} .message`);
  }
}

export class DialogHarness extends ViewHarness {
  static readonly selector = 'mat-dialog-container, mat-bottom-sheet-container';

  static async find(): Promise<DialogHarness> {
    return new DialogHarness(await shown(DialogHarness.selector));
  }

  readonly title = (): string | undefined => this.text('h1, h2');

  readonly isOpen = (): boolean => this.host.isConnected;
}

export class TableHarness extends ViewHarness {
  /** The table, with the tools and the pager of its card. */
  static async find(within: ParentNode): Promise<TableHarness> {
    const table = await shown('table', within);
    return new TableHarness(table.closest('trelva-table-page') ?? table);
  }

  readonly headers = (): string[] => this.texts('thead th');

  /** The texts of the cells, row by row. */
  readonly rows = (): string[][] => this.rowViews().map(row => row.texts('th, td'));

  readonly column = (header: string): (string | undefined)[] => {
    const index = this.headers().indexOf(header);
    if (index < 0) {
      throw new Error(`"${header}" is none of the columns ${this.headers().join(', ')}.`);
    }
    return this.rows().map(cells => cells[index]);
  };

  /** The first row that holds this text, for its buttons. */
  readonly row = (text: string): ViewHarness => {
    const row = this.rowViews().find(one => one.text()?.includes(text));
    if (!row) {
      throw new Error(`No row holds "${text}" in: ${this.text()}`);
    }
    return row;
  };

  private rowViews(): ViewHarness[] {
    return [...this.host.querySelectorAll<HTMLElement>('tbody tr')].map(row => new ViewHarness(row));
  }
}
