/*
 * Puts a Material text area around the caller's control, with label, help, error lines and
 * counter. The shared state comes from `SimpleField`, and the condition errors go to the template
 * as they are, since there is no general message to put before them. As in the single-line field,
 * the counter is placed both in `mat-error` and in `mat-hint`, of which Material shows one at a
 * time.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, numberAttribute } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldHelpComponent } from '../field/field-help.component';
import { FieldNotesComponent } from '../field/field-notes.component';
import { SimpleField } from '../field/simple-field';

/** The same as `trelva-form-simple-input` around a text of several lines. */
@Component({
  selector: 'trelva-form-simple-text-area',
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
        <mat-label [class]="labelClass()">
          {{ label | translate }}{{ showAsterisk() ? '*' : '' }}
          @if (tooltip(); as help) {
            @defer {
              <trelva-field-help [text]="help | translate" />
            }
          }
        </mat-label>
      }
      <textarea
        matInput
        [rows]="rows()"
        [style.resize]="isResizable() ? 'vertical' : 'none'"
        [formControl]="inputField()"
        [errorStateMatcher]="errorState()"
        [placeholder]="placeholder() | translate"
        [attr.aria-required]="showAsterisk() || null"
      ></textarea>
      @if (conditionErrors().length || counter()) {
        <mat-error><trelva-field-notes [errors]="conditionErrors()" [counter]="counter()" /></mat-error>
      }
      @if (counter()) {
        <mat-hint align="end"><trelva-field-notes [counter]="counter()" /></mat-hint>
      }
    </mat-form-field>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormSimpleTextAreaComponent extends SimpleField {
  readonly labelClass = input('');
  /**
   * Translation key of the help beside the label; without `labelText` it is not shown.
   */
  readonly tooltip = input<string>();
  /**
   * The bare attribute `isResizable` is enough to turn it on, while the text "false" turns it off.
   * Resizing is vertical, so the width stays with the layout.
   */
  readonly isResizable = input(false, { transform: booleanAttribute });
  /**
   * `rows="3"` arrives as text and becomes 3; a text that is no number becomes NaN.
   */
  readonly rows = input(5, { transform: numberAttribute });
}
