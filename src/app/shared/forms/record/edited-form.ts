import { AbstractControl, FormGroup } from '@angular/forms';
import { isSame } from '@app/core/util/is-same';
import { Merge, fields, forgetRefused, mergeTries } from './merge';

export type ValueOf<Form extends FormGroup> = ReturnType<Form['getRawValue']>;

/** What was changed in a form, and since which value. */
export interface Edited<Value> {
  opened: Value;
  edited: Value;
}

/** Knows what the user has changed in a form since it was filled. Make it while the form is empty. */
export class EditedForm<Form extends FormGroup> {
  private readonly empty: ValueOf<Form>;
  /** As the server had it last, what may have been sent on top of that, and what counts as opened if that is refused. */
  private versions: readonly [opened: ValueOf<Form>, sent?: ValueOf<Form>, ifRefused?: ValueOf<Form>];
  /** Takes the failure of what was sent, and passes it on. */
  readonly fail = forgetRefused(() => {
    const [opened, , ifRefused = opened] = this.versions;
    this.versions = [ifRefused];
  });

  constructor(
    private readonly form: Form,
    private readonly merge: Merge<ValueOf<Form>> = fields(),
  ) {
    this.empty = this.value();
    this.versions = [this.empty];
  }

  /** Begins anew, with no changes. */
  open(stored: Partial<ValueOf<Form>>): void {
    const opened = this.complete(stored);
    this.versions = [opened];
    this.form.reset(opened);
  }

  /** Puts the user's changes on top of what somebody else may have saved meanwhile. What the form then holds is sent. */
  takeOver(stored: Partial<ValueOf<Form>>): void {
    const now = this.complete(stored);
    const [opened, sent] = this.versions;
    const edited = this.value();
    // Without the user's changes: whoever takes them back leaves alone what a colleague has changed there.
    const unchanged = sent ? now : this.merge(edited, opened, now);
    write(this.form, mergeTries(this.merge, [opened, sent ?? opened, edited], now));
    this.versions = [now, this.value(), unchanged];
  }

  /** What the form holds is stored: from here on, others may change it, too. */
  settle(): void {
    this.versions = [this.value()];
    this.form.markAsPristine();
  }

  changes(): Edited<ValueOf<Form>> {
    return { opened: this.versions[0], edited: this.value() };
  }

  /** Goes on with what was changed before the page was loaded anew. */
  resume({ opened, edited }: Edited<ValueOf<Form>>): void {
    write(this.form, this.merge(opened, edited, this.versions[0]));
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
}

/** A field that says the same already keeps the cursor, and tells nobody of a change. */
function write(control: AbstractControl | undefined, value: unknown): void {
  if (control instanceof FormGroup) {
    Object.entries(value ?? {}).forEach(([name, one]) => write(control.controls[name], one));
  } else if (control && !isSame(control.value, value)) {
    control.setValue(value);
  }
}
