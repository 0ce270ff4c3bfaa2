/*
 * Shows a boolean form control as a checkbox with an optional help text. The state signal reads
 * value and disabled from the control that the parent passes in, the template draws from that
 * signal, and toggle() writes the user's choice back, so the control stays the one place where the
 * value is kept.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { TextKey } from '@app/core/language/text-key';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe } from '@ngx-translate/core';

/** One of the company's switches. While it is locked it shows as off, and keeps its value for later. */
@Component({
  selector: 'trelva-preference',
  imports: [MatCheckbox, TranslatePipe],
  template: `
    <mat-checkbox
      [aria-describedby]="help() ? helpId() : ''"
      [checked]="state()?.isOn"
      [disabled]="state()?.isLocked"
      (change)="toggle($event.checked)"
    >
      {{ label() | translate }}
    </mat-checkbox>
    @if (help(); as help) {
      <p class="details" [id]="helpId()">{{ help | translate: { companyName: companyName() } }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    /* A label of several lines keeps its distance, and its box stays beside the first. */
    mat-checkbox ::ng-deep {
      .mdc-form-field {
        align-items: start;
      }

      label {
        padding-block: 10px;
      }
    }

    p {
      margin-block: -6px 8px;
      padding-inline-start: 33px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreferenceComponent {
  readonly control = input.required<FormControl<boolean>>();
  readonly label = input.required<TextKey>();
  readonly help = input<TextKey>();
  readonly companyName = input.required<string>();

  /**
   * Ties the checkbox to its help text for screen readers. It is built from the label key, so
   * labels have to differ within a page for the ids to stay unique.
   */
  protected readonly helpId = computed(() => `help-${this.label()}`);
  /**
   * A disabled control that holds true gives isOn false and isLocked true. Once it is enabled, the
   * same value shows as on again.
   */
  protected readonly state = controlSignal(this.control, ({ value, disabled }) => ({
    isOn: value && !disabled,
    isLocked: disabled,
  }));

  protected toggle(isOn: boolean): void {
    // Setting a value from code doesn't count as an edit for the form, so the control is marked
    // first.
    this.control().markAsDirty();
    this.control().setValue(isOn);
  }
}
