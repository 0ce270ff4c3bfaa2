import { AbstractControl, FormGroup } from '@angular/forms';
import { isSame } from '@app/core/util/is-same';
import { Merge, fields } from './merge';

export type ValueOf<Form extends FormGroup> = ReturnType<Form['getRawValue']>;

/** What was changed in a form, and since which value. */
export interface Edited<Value> {
  opened: Value;
  edited: Value;
}

/** Knows what the user has changed in a form since it was filled. Make it while the form is empty. */
export class EditedForm<Form extends FormGroup> {
  private readonly empty: ValueOf<Form>;
  private opened: ValueOf<Form>;
  private sent?: ValueOf<Form>;

  constructor(
    private readonly form: Form,
    private readonly merge: Merge<ValueOf<Form>> = fields(),
  ) {
    this.opened = this.empty = this.value();
  }

  /** Begins anew, with no changes. */
  open(stored: Partial<ValueOf<Form>>): void {
    this.opened = this.complete(stored);
    this.sent = undefined;
    this.form.reset(this.opened);
  }

  /** Puts the user's changes on top of what somebody else may have saved meanwhile. */
  takeOver(stored: Partial<ValueOf<Form>>): void {
    const now = this.complete(stored);
    this.putOnTop({ opened: this.openedOrSent(now), edited: this.value() }, now);
  }

  /** What the form holds goes out now, and may arrive without an answer. */
  noteSent(): void {
    this.sent = this.value();
  }

  /** What the form holds is stored: from here on, others may change it, too. */
  settle(): void {
    this.opened = this.value();
    this.form.markAsPristine();
  }

  changes(): Edited<ValueOf<Form>> {
    return { opened: this.opened, edited: this.value() };
  }

  /** Goes on with what was changed before the page was loaded anew. */
  resume(changes: Edited<ValueOf<Form>>): void {
    this.putOnTop(changes, this.opened);
    this.form.markAsDirty();
  }

  /** The fields that a record lacks are empty. */
  complete(stored: Partial<ValueOf<Form>>): ValueOf<Form> {
    const present = Object.entries(stored).filter(([, value]) => value !== undefined);
    return { ...this.empty, ...Object.fromEntries(present) };
  }

  value(): ValueOf<Form> {
    return this.form.getRawValue() as ValueOf<Form>;
  }

  /** What has arrived is the user's own: what they have changed since is no change of somebody else's. */
  private openedOrSent(now: ValueOf<Form>): ValueOf<Form> {
    const { opened, sent } = this;
    if (!sent) {
      return opened;
    }
    const again = this.merge(opened, sent, now);
    const arrived = Object.entries(sent).filter(([name]) => isSame(again[name], now[name]));
    return { ...opened, ...Object.fromEntries(arrived) };
  }

  private putOnTop({ opened, edited }: Edited<ValueOf<Form>>, stored: ValueOf<Form>): void {
    write(this.form, this.merge(opened, edited, stored));
    this.opened = stored;
  }
}

/** A field that says the same already keeps the cursor, and tells nobody of a change. */
function write(control: AbstractControl | undefined, value: unknown): void {
  if (control instanceof FormGroup) {
    Object.entries(value ?? {}).forEach(([name, one]) => write(control.controls[name], one));
  } else if (control && !isSame(control.value, value)) {
    control.setValue(value);
  }
}
