import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-global-search',
  imports: [MatIconButton, MatTooltip, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <a
      matIconButton
      routerLink="/search"
      [attr.aria-label]="'search' | translate"
      [matTooltip]="'search' | translate"
    >
      <trelva-svg-icon icon="search--medium" />
    </a>
  `,
  styles: `
    :host {
      display: flex;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalSearchLinkComponent {}
