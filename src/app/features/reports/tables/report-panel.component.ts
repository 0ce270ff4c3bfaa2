/*
 * Wraps a table in an expansion panel and keeps an arrow icon in step with it. Content is split by
 * selector: a `table` that is a direct child goes into the body and everything else into the
 * header, so a table inside another element would end up in the header. Every panel but the first
 * among its siblings drops its top border, which would double the line above.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** A section or level whose table opens below it. Several of them in one element stack as one block. */
@Component({
  selector: 'trelva-report-panel',
  imports: [ExpansionPanelComponent, ExpansionPanelHeaderComponent, SvgIconComponent],
  template: `
    <trelva-expansion-panel (expanded)="isOpen.set($event)">
      <trelva-expansion-panel-header>
        <ng-content />
        <trelva-svg-icon [icon]="isOpen() ? 'open-expander--small' : 'close-expander--small'" />
      </trelva-expansion-panel-header>
      <ng-content select="table" />
    </trelva-expansion-panel>
  `,
  styles: `
    :host {
      display: block;
      border: 1px solid var(--mat-sys-outline-variant);
      overflow-wrap: anywhere;
    }

    :host(:first-child) {
      border-start-start-radius: 8px;
      border-start-end-radius: 8px;
    }

    :host(:not(:first-child)) {
      border-block-start: 0;
    }

    :host(:last-child) {
      border-end-start-radius: 8px;
      border-end-end-radius: 8px;
    }

    trelva-expansion-panel-header {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 36px;
      padding: 8px 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportPanelComponent {
  /**
   * Follows the panel's `expanded` event and only picks the icon; setting it elsewhere would not
   * open the panel.
   */
  protected readonly isOpen = signal(false);
}
