import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { selectIsChatEnabled } from '@app/core/store';
import { ContactListComponent } from '@app/shared/people/contact-list/contact-list.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/** The people of the company. */
@Component({
  selector: 'trelva-account-contacts',
  imports: [ContactListComponent, TranslatePipe],
  template: `
    <header class="page-header">
      <h1 class="title-in-bar">{{ 'contacts' | translate }}</h1>
    </header>
    <trelva-contact-list class="card compact" [isChatEnabled]="isChatEnabled()" />
  `,
  // The list scrolls by itself: it takes what the bars and the heading leave of the window.
  styles: `
    .card.compact {
      height: calc(100dvh - 152px);
      min-height: 280px;
      padding-block-start: 8px;

      @media (min-width: 1194px) {
        height: calc(100dvh - 192px);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountContactsComponent {
  protected readonly isChatEnabled = inject(Store).selectSignal(selectIsChatEnabled);
}
