/*
 * Shows the company's picture as a link to the external company profile, fitted whole into a
 * 64-pixel square.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PlainLinkDirective } from '@app/shared/layout/plain-link.directive';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-company-logo',
  imports: [PlainLinkDirective, TranslatePipe],
  template: `
    <a trelvaPlainLink="/account/company-profile/external">
      <img [src]="logoUrl()" [alt]="'logo' | translate" />
    </a>
  `,
  styles: `
    a {
      display: block;
      padding: 8px;
      border-radius: var(--mat-sys-corner-medium);
      background: var(--mat-sys-surface);
    }

    img {
      display: block;
      width: 64px;
      height: 64px;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyLogoComponent {
  /**
   * The parent must bind this input but may pass undefined, so a company without a known picture
   * address still has to be passed on explicitly.
   */
  readonly logoUrl = input.required<string | undefined>();
}
