/*
 * Puts a Material input around the control that the caller owns, and adds the label, help, error
 * lines and counter. Label, control, error state, condition errors and counter come from
 * `SimpleField`; what is added here is the general error message and the input's attributes. The
 * counter stands in the template twice, because Material shows `mat-error` in place of `mat-hint`
 * while the field is in error, and it has to be visible in both states.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldHelpComponent } from '../field/field-help.component';
import { FieldNotesComponent } from '../field/field-notes.component';
import { SimpleField } from '../field/simple-field';

/** A labelled single-line field with its error lines and a character counter. */
@Component({
  selector: 'trelva-form-simple-input',
  imports: [
    FieldHelpComponent,
    FieldNotesComponent,
    MatFormFieldModule,
    MatInputModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <mat-form-field hideRequiredMarker>
      @if (labelText(); as label) {
        <mat-label>
          {{ label | translate }}{{ showAsterisk() ? '*' : '' }}
          @if (tooltipMessage(); as help) {
            @defer {
              <trelva-field-help [text]="help | translate" />
            }
          }
        </mat-label>
      }
      <input
        matInput
        [type]="inputType()"
        [formControl]="inputField()"
        [errorStateMatcher]="errorState()"
        [placeholder]="placeholder() | translate"
        [attr.aria-label]="labelText() ? null : (placeholder() | translate) || null"
        [attr.aria-required]="showAsterisk() || null"
        [attr.autocomplete]="autocomplete()"
        [attr.inputmode]="inputMode()"
        [attr.data-cy]="e2eDataTag()"
        (blur)="outOfFocus.emit()"
      />
      @if (errors().length || counter()) {
        <mat-error><trelva-field-notes [errors]="errors()" [counter]="counter()" /></mat-error>
      }
      @if (counter()) {
        <mat-hint align="end"><trelva-field-notes [counter]="counter()" /></mat-hint>
      }
    </mat-form-field>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormSimpleInputComponent extends SimpleField {
  /**
   * Handed to `matInput`, which throws for types that are no text field, such as 'checkbox' or
   * 'file'.
   */
  readonly inputType = input('text');
  /** Which keyboard a phone shows. */
  readonly inputMode = input<'numeric' | 'url'>();
  /**
   * Left undefined, the attribute is absent and the browser decides.
   */
  readonly autocomplete = input<string>();
  /**
   * Stands inside the label, so it does not appear without `labelText`.
   */
  readonly tooltipMessage = input<string>();
  /** Shown first, whenever the field is in error. */
  readonly errorMessage = input<string | null>();
  readonly e2eDataTag = input('formSimpleInput');

  readonly outOfFocus = output();

  /**
   * With the message 'title_invalid' and the condition errors 'too_long' and 'no_links' this gives
   * three lines in that order. A null, undefined or empty message adds no line.
   */
  protected readonly errors = computed(() => {
    const message = this.errorMessage();
    return message ? [message, ...this.conditionErrors()] : this.conditionErrors();
  });
}
