/*
 * Edits one colour that lives in a form control owned by the parent, through two inputs bound to
 * that same control. Typed text goes through the simple input into the control, and the text
 * signal carries it on to the swatch. A choice in the browser's picker goes back through pick()
 * into the control, from where both inputs show it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { parseColour, toHex } from '@app/core/theme/colour';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The company's colour: typed, or picked with the browser's own picker behind the swatch. */
@Component({
  selector: 'trelva-colour-field',
  imports: [FormSimpleInputComponent, TranslatePipe],
  template: `
    <trelva-form-simple-input
      labelText="enterprise_base_colour"
      showAsterisk
      [errorTexts]="{ required: 'INVALID_VALUE' }"
      [inputField]="control()"
    />
    <input
      #picker
      type="color"
      [attr.aria-label]="'pick_colour' | translate"
      [value]="swatch()"
      (input)="pick(picker.value)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 44px;
      gap: 8px;
    }

    input {
      box-sizing: border-box;
      width: 44px;
      height: 44px;
      margin-block-start: 26px;
      padding: 3px;
      border: 1px solid var(--mat-sys-outline);
      border-radius: 8px;
      background: none;
      cursor: pointer;
    }

    ::-webkit-color-swatch-wrapper {
      padding: 0;
    }

    ::-webkit-color-swatch {
      border: 0;
      border-radius: 5px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ColourFieldComponent {
  readonly control = input.required<FormControl<string>>();

  private readonly text = controlSignal(this.control, ({ value }) => value);
  /**
   * A native colour input only takes values like #rrggbb, so the text is parsed and written out
   * anew. Text that doesn't parse turns the swatch white, [255, 255, 255], while the control keeps
   * what was typed.
   */
  protected readonly swatch = computed(() => toHex(parseColour(this.text()) ?? [255, 255, 255]));

  protected pick(colour: string): void {
    // setValue() leaves a control pristine, so the mark is set by hand, and before the value, so
    // that listeners to valueChanges already find the control dirty.
    this.control().markAsDirty();
    this.control().setValue(colour.toLowerCase());
  }
}
