/*
 * Binds a slide toggle to a form control that the parent owns, and shows the projected content by
 * the value of that same control. The card keeps no state of its own, so the parent reads and sets
 * the choice through the control.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { TextKey } from '@app/core/language/text-key';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe } from '@ngx-translate/core';

/** A setting that is switched on or off. What stands inside shows while it is on. */
@Component({
  selector: 'trelva-content-customisation-card',
  imports: [MatSlideToggle, ReactiveFormsModule, TranslatePipe],
  template: `
    <header>
      <div>
        <h2>{{ title() | translate }}</h2>
        <p class="details">{{ description() | translate }}</p>
      </div>
      <mat-slide-toggle hideIcon [aria-label]="title() | translate" [formControl]="slideToggleField()" />
    </header>
    @if (isOn()) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }

    header {
      display: flex;
      align-items: start;
      justify-content: space-between;
      gap: 24px;
    }

    h2 {
      font: var(--mat-sys-title-medium);
    }
  `,
  // The key that `title` is given as would show as the browser's tooltip.
  host: { class: 'card', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentCustomisationCardComponent {
  /**
   * Serves as the heading and also as the accessible name of the toggle, which has no text of its
   * own.
   */
  readonly title = input.required<TextKey>();
  readonly description = input.required<TextKey>();
  readonly slideToggleField = input.required<FormControl<boolean>>();

  /**
   * Hides only the place of the content. Angular creates projected content with the parent's view,
   * so its components exist while the toggle is off.
   */
  protected readonly isOn = controlSignal(this.slideToggleField, ({ value }) => value);
}
