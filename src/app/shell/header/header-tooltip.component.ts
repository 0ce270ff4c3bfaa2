import { ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';

/** The tooltip of the button inside it. Tooltips are much code, and the shell doesn't wait for it. */
@Component({
  selector: 'trelva-header-tooltip',
  imports: [MatTooltip],
  template: `
    <ng-content />
    @defer (on idle) {
      <span #tooltip="matTooltip" [matTooltip]="text()"></span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
    }

    span {
      position: absolute;
      inset: 0;
      pointer-events: none;
    }
  `,
  host: {
    '(pointerenter)': '$event.pointerType === "mouse" && tooltip()?.show()',
    '(keyup.tab)': 'tooltip()?.show()',
    '(keyup.shift.tab)': 'tooltip()?.show()',
    '(pointerleave)': 'tooltip()?.hide()',
    '(focusout)': 'tooltip()?.hide()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderTooltipComponent {
  readonly text = input.required<string>();

  // Naming the directive's type here would bring its code along.
  protected readonly tooltip = viewChild<{ show(): void; hide(): void }>('tooltip');
}
