/*
 * Puts a heading above whatever is placed between its tags and sets the content out in a wrapping
 * row. The heading takes the full width, which pushes the projected elements onto the lines below
 * it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One state of a control under its name: `<trelva-state name="disabled">…</trelva-state>`. */
@Component({
  selector: 'trelva-state',
  template: `
    <h2>{{ name() }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: start;
      gap: 16px;
      margin-block-end: 16px;
    }

    h2 {
      width: 100%;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-medium);
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StateComponent {
  /**
   * Required, so the compiler reports a use in a template without a name. Its value is available
   * only once Angular has set the inputs; reading it in a constructor would throw.
   */
  readonly name = input.required<string>();
}
