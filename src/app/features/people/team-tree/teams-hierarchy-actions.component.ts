/*
 * A row of buttons that keeps no state and knows nothing of the tree: it reports what was pressed
 * and leaves the rest to its parent. The two zoom buttons share one output and differ only in the
 * boolean they send, while the reset carries no value. How far a step goes and where a reset leads
 * is up to the listener.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The buttons over the tree. */
@Component({
  selector: 'trelva-teams-hierarchy-actions',
  imports: [MatButton, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button matIconButton type="button" [attr.aria-label]="'zoom_in' | translate" (click)="zoomIn.emit(true)">
      <trelva-svg-icon icon="add--small" />
    </button>
    <button
      matIconButton
      type="button"
      [attr.aria-label]="'zoom_out' | translate"
      (click)="zoomIn.emit(false)"
    >
      <trelva-svg-icon icon="minus--small" />
    </button>
    <button matButton type="button" (click)="resetView.emit()">{{ 'reset' | translate }}</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      padding: 4px 8px;
      border-block-end: 1px solid var(--mat-sys-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsHierarchyActionsComponent {
  /**
   * True for a step closer, false for a step back.
   */
  readonly zoomIn = output<boolean>();
  readonly resetView = output();
}
