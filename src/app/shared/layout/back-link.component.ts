/*
 * Draws a labelled button and emits `goBack` when it is clicked. It doesn't navigate by itself:
 * whoever listens decides where the way leads. The negative margins pull it up and towards the
 * start of its place.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The way back, above a page that has no header to hold it. */
@Component({
  selector: 'trelva-back-link',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <button matButton type="button" (click)="goBack.emit()">
      <trelva-svg-icon icon="back--small" />
      {{ 'back' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      margin-block: -8px 8px;
      margin-inline-start: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackLinkComponent {
  readonly goBack = output();
}
