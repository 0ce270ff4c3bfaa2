import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { SubmittedForm } from '../field/shown-errors';
import { FormPage } from './form-page';

/**
 * The frame of a page with a form: its title, a card with the fields in two columns, and the buttons
 * that stay in view. A field with the class `wide` takes both columns. While `isLoading`,
 * the card holds only what is marked `pageState`: the `<trelva-record-state>` of the form's record.
 */
@Component({
  selector: 'trelva-form-page',
  imports: [BackButtonComponent, LoadingSpinnerComponent, MatButton, TranslatePipe],
  templateUrl: './form-page.component.html',
  styleUrl: './form-page.component.scss',
  providers: [{ provide: SubmittedForm, useExisting: FormPageComponent }],
  host: { '(keydown)': 'holdEnter($event)', class: 'page page-reading' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormPageComponent implements SubmittedForm {
  readonly page =
    input.required<
      Pick<FormPage<unknown>, 'goBack' | 'isChanged' | 'isInvalid' | 'isSaving' | 'isSubmitted' | 'submit'>
    >();
  /** Translation keys. */
  readonly titleText = input.required<string>();
  readonly submitText = input('save');
  readonly discardText = input('discard');
  /** Shown in place of the form while it is being saved. Without it, only the button turns. */
  readonly savingText = input('');
  /** It stands beside the menu that leads away from it, and so has no way back of its own. */
  readonly isPane = input(false, { transform: booleanAttribute });
  /** Nothing to save: only the way back is left. */
  readonly isReadOnly = input(false, { transform: booleanAttribute });
  /** Lets an incomplete form be sent, which then shows what is missing. */
  readonly isAlwaysEnabled = input(false, { transform: booleanAttribute });
  /** There is nothing to save until something was changed. */
  readonly needsChange = input(false, { transform: booleanAttribute });
  /** For what goes out to others and can't be called back: Enter in a field doesn't send it. */
  readonly isSentByButtonOnly = input(false, { transform: booleanAttribute });
  /** The record that fills the form hasn't arrived. */
  readonly isLoading = input(false);

  readonly isSubmitted = computed(() => this.page().isSubmitted());

  protected readonly canSubmit = computed(
    () =>
      (this.isAlwaysEnabled() || !this.page().isInvalid()) &&
      (!this.needsChange() || this.page().isChanged()),
  );

  protected readonly isAway = computed(() => !!this.savingText() && this.page().isSaving());

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  constructor() {
    let wasSaving = false;
    afterRenderEffect(() => {
      const isSaving = this.page().isSaving();
      if (wasSaving && !isSaving) {
        // Fields turn red one rendering later.
        afterNextRender(() => this.bringBackFocus(), { injector: this.injector });
      }
      wasSaving = isSaving;
    });
  }

  protected holdEnter(event: KeyboardEvent): void {
    if (this.isSentByButtonOnly() && event.key === 'Enter' && event.target instanceof HTMLInputElement) {
      event.preventDefault();
    }
  }

  protected submit(event: Event): void {
    event.preventDefault();
    this.page().submit();
    afterNextRender(() => this.showFirstError(), { injector: this.injector });
  }

  /** A form that can't be used while it is saved loses the focus. */
  private bringBackFocus(): void {
    if (!this.showFirstError() && document.activeElement === document.body) {
      this.host.querySelector<HTMLElement>('[type=submit]')?.focus();
    }
  }

  /** Goes to the field that is wrong, which may be out of view, or to the button that opens its choice. */
  private showFirstError(): boolean {
    const field = this.host.querySelector<HTMLElement>(
      `:is(.mat-form-field-invalid, .field-box.invalid) :is(input, textarea, mat-select),
      :has(> trelva-form-control-error) > button`,
    );
    field?.focus();
    return !!field;
  }
}
