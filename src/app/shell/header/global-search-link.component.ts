/*
 * Draws an icon link to /search inside the header tooltip; the class is empty because the template
 * needs no data.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { PlainLinkDirective } from '@app/shared/layout/plain-link.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderTooltipComponent } from './header-tooltip.component';

/**
 * The 'search' key is used twice on purpose: the tooltip shows it to those who see the icon, and
 * aria-label names a link that has no text of its own.
 */
@Component({
  selector: 'trelva-global-search',
  imports: [HeaderTooltipComponent, MatIconButton, PlainLinkDirective, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-header-tooltip [text]="'search' | translate">
      <a matIconButton trelvaPlainLink="/search" [attr.aria-label]="'search' | translate">
        <trelva-svg-icon icon="search--medium" />
      </a>
    </trelva-header-tooltip>
  `,
  styles: `
    :host {
      display: flex;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalSearchLinkComponent {}
