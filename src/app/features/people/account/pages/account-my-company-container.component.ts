/*
 * Draws the current enterprise from the store as a card with logo, name, contact details and terms
 * of use, followed by the links to its resources. Both sit in the profile panes, which get
 * `contacts` as their default page. The template reads signals, so a new enterprise in the store
 * redraws the card without any call from here. The one action is the download: the details emit a
 * medium, and its address and name go on to the file service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { selectCurrentEnterprise } from '@app/core/store';
import { FileService } from '@app/shared/files/file/file.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { Store } from '@ngrx/store';
import { ProfileDetailsComponent } from '../../profile/ui/profile-details.component';
import { ProfilePanesComponent } from '../../profile/ui/profile-panes.component';
import { AccountAppVersionComponent } from '../ui/account-app-version.component';
import { AccountComponentResourceListComponent } from '../ui/account-component-resource-list.component';
import { AccountToggleMenuComponent } from '../ui/account-toggle-menu.component';

/** The company's card and resources. */
@Component({
  selector: 'trelva-account-my-company-container',
  imports: [
    AccountAppVersionComponent,
    AccountComponentResourceListComponent,
    AccountToggleMenuComponent,
    ProfileDetailsComponent,
    ProfilePanesComponent,
  ],
  template: `
    @let company = enterprise();
    <trelva-profile-panes defaultPage="contacts">
      <trelva-account-toggle-menu />
      <section class="card">
        <header>
          @if (company.logo?.aspectThumbnail || company.logo?.url; as logo) {
            <img alt="" [src]="logo" />
          }
          <h2>{{ company.name }}</h2>
        </header>
        <trelva-profile-details
          [website]="company.website"
          [email]="company.email"
          [phoneNumber]="company.phone"
          [profileDescription]="company.description"
          [showTermsOfUse]="company.showTermsOfUse"
          [termsOfUse]="company.termsOfUse"
          (downloadTermsOfUse)="download($event)"
        />
      </section>
      <trelva-account-component-resource-list />
      @if (!isLarge()) {
        <trelva-account-app-version />
      }
    </trelva-profile-panes>
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
    }

    header {
      text-align: center;
      overflow-wrap: anywhere;
    }

    img {
      display: block;
      width: 100%;
      height: 96px;
      margin-block-end: 12px;
      object-fit: contain;
    }

    h2 {
      font: var(--mat-sys-headline-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountMyCompanyContainerComponent {
  private readonly files = inject(FileService);

  /**
   * The template reads `company.name` without a guard, so an enterprise has to be in the store
   * before this page is drawn. Its logo may be missing: the aspect thumbnail is taken first, then
   * the full picture, and with neither no image is drawn.
   */
  protected readonly enterprise = inject(Store).selectSignal(selectCurrentEnterprise);
  protected readonly isLarge = isLargeScreen();

  /**
   * The defaults stand in for an undefined field but not for null. A medium with only the url
   * `terms.pdf` is downloaded from there with an empty name.
   */
  protected download({ url = '', name = '' }: MediaDTO): void {
    this.files.download(url, name);
  }
}
