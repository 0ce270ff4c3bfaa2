import { DOCUMENT, Injectable, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { EventBusService } from '@app/core/events/event-bus.service';
import { draftsKey } from '@app/core/session/accounts/stored-account';
import { isOwnerHere } from '@app/core/session/is-owner-here';
import { TokenStore } from '@app/core/session/token-store';
import { formControl } from './field/form-control';

type Read = () => unknown;

const DATE = '@date';

/**
 * What the page's account is writing in this tab. It outlives a reload of the page, and so a new version
 * of the client and a lost session; it is gone when it was sent, given up, the account signs out, or the tab is closed.
 */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly owner = inject(TokenStore).owner ?? '';
  private readonly key = draftsKey(this.owner);
  private readonly document = inject(DOCUMENT);
  private isSignedOut = false;

  readonly isOwnerHere = isOwnerHere();

  private readonly fields = new Map<string, FormControl<string>>();
  private readonly open = new Map<string, Read>();
  /** Of places that aren't open now. */
  private readonly kept = new Map<string, unknown>(Object.entries(this.load()));

  constructor() {
    // The last moment that a browser leaves to a page, whatever ends it.
    this.document.addEventListener('visibilitychange', () => this.noteChange());
    inject(EventBusService)
      .on('signed-out')
      .subscribe(({ payload }) => (this.isSignedOut ||= payload.id === this.owner));
  }

  /** The field of a text that belongs to a list's row: the same one when the row is drawn again. */
  textField(name: string): FormControl<string> {
    let field = this.fields.get(name);
    if (!field) {
      const created = formControl('');
      created.setValue(this.keep<string>(name, () => created.value || undefined) ?? '');
      created.valueChanges.subscribe(() => this.noteChange());
      this.fields.set(name, (field = created));
    }
    return field;
  }

  hasText(name: string): boolean {
    return !!(this.fields.get(name)?.value ?? this.kept.get(name));
  }

  /** Yields what was kept, and from now on keeps what `read` yields. Nothing is `undefined`. */
  keep<Draft>(name: string, read: () => Draft | undefined): Draft | undefined {
    const draft = this.kept.get(name) as Draft | undefined;
    this.kept.delete(name);
    this.open.set(name, read);
    return draft;
  }

  /** Its page is left. That gives the draft up if it was the user's choice, and not a change of the account. */
  release(name: string, isKept = !this.isOwnerHere()): void {
    this.kept.set(name, isKept ? this.open.get(name)?.() : undefined);
    this.open.delete(name);
    this.save();
  }

  /** What is sent while nobody sees the tab must not come back as a draft: the system may end it at any time. */
  noteChange(): void {
    if (this.document.hidden) {
      this.save();
    }
  }

  private save(): void {
    if (this.isSignedOut) {
      return;
    }
    const drafts = new Map(this.kept);
    this.open.forEach((read, name) => drafts.set(name, read()));
    try {
      // JSON leaves out what is undefined.
      sessionStorage.setItem(this.key, JSON.stringify(Object.fromEntries(drafts), markDates));
    } catch (error) {
      console.error(error);
    }
  }

  private load(): object {
    try {
      return JSON.parse(sessionStorage.getItem(this.key) ?? '{}', readDates) as object;
    } catch {
      return {};
    }
  }
}

/** JSON knows only texts: `text` is what it makes of a date. */
function markDates(this: Record<string, unknown>, name: string, text: unknown): unknown {
  return text && this[name] instanceof Date ? { [DATE]: text } : text;
}

const readDates = (_: string, value: unknown): unknown =>
  typeof value === 'object' && value && DATE in value ? new Date(value[DATE] as string) : value;
