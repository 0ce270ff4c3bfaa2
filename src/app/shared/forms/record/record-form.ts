import { Signal, effect, inject, untracked } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { CreateOnce, CreateOptions } from '@app/core/rest/create-once';
import { pathOf } from '@app/core/util/open-anew';
import { EMPTY, Observable, catchError, defer, filter, of, switchMap, tap } from 'rxjs';
import { DraftsService } from '../drafts.service';
import { Edited, EditedForm, ValueOf } from './edited-form';
import { Merge } from './merge';

export interface RecordFormOptions<Form extends FormGroup, Stored extends object, Body, Answer> {
  form: Form;
  /** The record that the page has opened; none for a new one. */
  record: Signal<Stored | undefined>;
  /** What the form holds for a stored record, or begins with. */
  toValue: (record: Stored | undefined) => Partial<ValueOf<Form>>;
  /** Shows what may be wrong although nobody has just changed it: time passes, and a colleague's changes come along. */
  check?: () => void;
  /** How the fields are merged that aren't taken whole. */
  merge?: Merge<ValueOf<Form>>;
  /** What is sent for the form's value. New files are uploaded first, once for all calls. */
  toBody: (value: ValueOf<Form>) => Observable<Body>;
  read: (record: Stored) => Observable<Stored>;
  /** Gets the record as the server has it now. */
  update: (record: Stored, body: Body) => Observable<Answer>;
  /** None for what is always there, such as one's own profile. */
  create?: (body: Body) => Observable<Answer>;
  /** Finds a new record again when only the answer was lost; see `CreateOptions`. */
  find?: CreateOptions<Body, Stored, Answer>['find'];
  origin?: CreateOptions<Body, Stored, Answer>['origin'];
  /** What is not kept for whoever signs in again after the session has ended: passwords, or what the page keeps itself. */
  unkept?: readonly (keyof ValueOf<Form>)[] | 'all';
}

/**
 * A form that is sent as one record, which others edit, too. What the user has changed is put on top of what the server
 * has now, checked and sent: `new FormPage({ form, save: () => this.record.save() })`. Make it where `inject()` works.
 */
export class RecordForm<Form extends FormGroup, Stored extends object, Body, Answer> {
  private readonly creation: CreateOnce<Body, Stored, Answer>;
  private readonly edited: EditedForm<Form>;

  constructor(private readonly options: RecordFormOptions<Form, Stored, Body, Answer>) {
    const { form, record, toValue, toBody, merge, create = () => EMPTY, find = () => of([]) } = options;
    const drafts = inject(DraftsService);
    const address = options.unkept === 'all' ? '' : pathOf(inject(ActivatedRoute).snapshot);
    const draftName = `form at ${address}`;
    this.edited = new EditedForm(form, merge);
    this.creation = new CreateOnce({
      ...options,
      send: create,
      find,
      toBody: stored => toBody(this.edited.complete(toValue(stored))),
    });
    effect(onCleanup => {
      const current = record();
      untracked(() => {
        this.edited.open(toValue(current));
        if (address) {
          // A reload and a way out ask first, the end of a session doesn't.
          const read = () => (form.dirty && !drafts.isOwnerHere() ? this.toDraft() : undefined);
          const draft = drafts.keep<Edited<ValueOf<Form>>>(draftName, read);
          if (draft) {
            this.edited.resume(draft);
          }
          onCleanup(() => drafts.release(draftName));
        }
      });
    });
  }

  /** Ends without an answer when the form, with what others have saved meanwhile, is no longer valid. */
  save(): Observable<Answer | Stored> {
    const { form, record, read, toValue, toBody, check, update } = this.options;
    return defer(() => {
      const opened = record();
      const stored$: Observable<Stored | undefined> = opened ? read(opened) : of(undefined);
      // Uploads may take minutes: what others save meanwhile counts, too.
      return toBody(this.edited.value()).pipe(
        switchMap(() => stored$),
        tap(stored => stored && this.edited.takeOver(toValue(stored))),
        tap(() => check?.()),
        tap(() => form.updateValueAndValidity()),
        // A field that only a colleague has changed says, too, why nothing is sent.
        tap(() => form.invalid && form.markAllAsTouched()),
        filter(() => !form.invalid),
        switchMap(stored =>
          toBody(this.edited.value()).pipe(
            switchMap(body => (stored ? update(stored, body) : this.creation.save(body))),
            catchError(this.edited.fail),
          ),
        ),
        tap(() => this.edited.settle()),
      );
    });
  }

  changes(): Edited<ValueOf<Form>> {
    return this.edited.changes();
  }

  /** Goes on with what was changed before the page was loaded anew. */
  resume(changes: Edited<ValueOf<Form>>): void {
    this.edited.resume(changes);
  }

  private toDraft(): Edited<ValueOf<Form>> {
    const { unkept = [] } = this.options;
    const { opened, edited } = this.edited.changes();
    const isKept = ([name, value]: [string, unknown]) => !unkept.includes(name) && !holdsFile(value);
    const kept = (value: object) => Object.fromEntries(Object.entries(value).filter(isKept)) as ValueOf<Form>;
    return { opened: kept(opened), edited: kept(edited) };
  }
}

/** A file that isn't uploaded yet can't be kept. */
const holdsFile = (value: unknown): boolean =>
  value instanceof Blob || (typeof value === 'object' && !!value && Object.values(value).some(holdsFile));
