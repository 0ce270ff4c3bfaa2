import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReloadOfferService } from '@app/core/start/reload-offer.service';
import { TranslatePipe } from '@ngx-translate/core';

/** What the `@error` of a deferred block shows. Such a block is never loaded again, so this offers the reload. */
@Component({
  selector: 'trelva-missing-code',
  imports: [TranslatePipe],
  template: `<p role="alert">{{ 'loading_failed' | translate }}</p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingCodeComponent {
  constructor() {
    void inject(ReloadOfferService).offer();
  }
}
