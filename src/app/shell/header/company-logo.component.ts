import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-company-logo',
  imports: [RouterLink, TranslatePipe],
  template: `
    <a routerLink="/account/company-profile/external">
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
  readonly logoUrl = input.required<string | undefined>();
}
