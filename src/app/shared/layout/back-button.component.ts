import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The way back, at the start of a page's header. On phones the bar above the page offers it instead. */
@Component({
  selector: 'trelva-back-button',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button matIconButton type="button" [attr.aria-label]="'back' | translate" (click)="goBack.emit()">
      <trelva-svg-icon icon="back--medium" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      margin-inline-start: -10px;

      @media (max-width: 1193px) {
        display: none;
      }
    }
  `,
  host: { class: 'back' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackButtonComponent {
  readonly goBack = output();
}
