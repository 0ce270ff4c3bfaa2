import { Signal, effect, untracked } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { CreateOnce, CreateOptions } from '@app/core/rest/create-once';
import { isSame } from '@app/core/util/is-same';
import { EMPTY, Observable, defer, filter, of, switchMap, tap } from 'rxjs';
import { Merge, fields } from './merge';

type ValueOf<Form extends FormGroup> = ReturnType<Form['getRawValue']>;

export interface RecordFormOptions<Form extends FormGroup, Stored extends object, Body, Answer> {
  form: Form;
  /** The record that the page has opened; none for a new one. */
  record: Signal<Stored | undefined>;
  /** What the form holds for a stored record, or begins with. */
  toValue: (record: Stored | undefined) => Partial<ValueOf<Form>>;
  /** How the fields are merged that aren't taken whole. */
  merge?: Merge<ValueOf<Form>>;
  /** What is sent for the form's value. New files are uploaded first. */
  toBody: (value: ValueOf<Form>) => Observable<Body>;
  read: (record: Stored) => Observable<Stored>;
  /** Gets the record as the server has it now. */
  update: (record: Stored, body: Body) => Observable<Answer>;
  /** None for what is always there, such as one's own profile. */
  create?: (body: Body) => Observable<Answer>;
  /** Finds a new record again when only the answer was lost; see `CreateOptions`. */
  find?: CreateOptions<Body, Stored, Answer>['find'];
  origin?: CreateOptions<Body, Stored, Answer>['origin'];
}

/** What was changed in a form, and since which value. */
export interface Edited<Value> {
  opened: Value;
  edited: Value;
}

/**
 * A form that is sent as one record, which others edit, too. What the user has changed is put on top of what the server
 * has now, checked and sent: `new FormPage({ form, save: () => this.record.save() })`. Make it where `inject()` works.
 */
export class RecordForm<Form extends FormGroup, Stored extends object, Body, Answer> {
  private readonly creation: CreateOnce<Body, Stored, Answer>;
  private readonly empty: ValueOf<Form>;
  /** What the form held before the user changed it. */
  private opened: ValueOf<Form>;

  constructor(private readonly options: RecordFormOptions<Form, Stored, Body, Answer>) {
    const { form, record, toBody, create = () => EMPTY, find = () => of([]) } = options;
    this.opened = this.empty = this.value();
    this.creation = new CreateOnce({
      ...options,
      send: create,
      find,
      toBody: stored => toBody(this.valueOf(stored)),
    });
    effect(() => {
      const current = record();
      untracked(() => {
        this.opened = this.valueOf(current);
        form.reset(this.opened);
      });
    });
  }

  /** Ends without an answer when the form, with what others have saved meanwhile, is no longer valid. */
  save(): Observable<Answer | Stored> {
    const { form, record, read, toBody, update } = this.options;
    return defer(() => {
      const opened = record();
      const stored$: Observable<Stored | undefined> = opened ? read(opened) : of(undefined);
      return stored$.pipe(
        tap(stored => stored && this.putOnTop(this.changes(), this.valueOf(stored))),
        tap(() => form.updateValueAndValidity()),
        filter(() => !form.invalid),
        switchMap(stored =>
          toBody(this.value()).pipe(
            switchMap(body => (stored ? update(stored, body) : this.creation.save(body))),
          ),
        ),
      );
    });
  }

  changes(): Edited<ValueOf<Form>> {
    return { opened: this.opened, edited: this.value() };
  }

  /** Goes on with what was changed before the page was loaded anew. */
  resume(changes: Edited<ValueOf<Form>>): void {
    this.putOnTop(changes, this.opened);
    this.options.form.markAsDirty();
  }

  private putOnTop({ opened, edited }: Edited<ValueOf<Form>>, stored: ValueOf<Form>): void {
    const { form, merge = fields() } = this.options;
    const current = this.value();
    const merged = Object.entries(merge(opened, edited, stored));
    // What stays as it is keeps the cursor, and tells nobody of a change.
    form.patchValue(Object.fromEntries(merged.filter(([name, value]) => !isSame(value, current[name]))));
    this.opened = stored;
  }

  private value(): ValueOf<Form> {
    return this.options.form.getRawValue() as ValueOf<Form>;
  }

  private valueOf(record: Stored | undefined): ValueOf<Form> {
    const present = Object.entries(this.options.toValue(record)).filter(([, value]) => value !== undefined);
    return { ...this.empty, ...Object.fromEntries(present) };
  }
}
