import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UtilsApiService } from '@app/api/utils/utils-api.service';

/** For whoever tests the server's e-mails: nothing links here, and the inbox is the only answer. */
@Component({
  selector: 'trelva-admin-page',
  imports: [MatButton],
  template: `
    <section class="page">
      <button matButton="outlined" type="button" lang="en" (click)="sendAllMails()">
        send emails to current user
      </button>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdminPageComponent {
  private readonly utilsApi = inject(UtilsApiService);

  protected sendAllMails(): void {
    this.utilsApi.sendAllMailsUsingPOST().subscribe({ error: () => undefined });
  }
}
