import { Injectable, inject } from '@angular/core';
import { UserNotices } from '@app/core/authentication/user-notices';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

/** What the core has to tell the user, in the browser's own boxes until the kit's notices are here. */
@Injectable()
export class ShellNotices extends UserNotices {
  private readonly translate = inject(TranslateService);

  async showUnauthorised(): Promise<void> {
    alert(await firstValueFrom(this.translate.get('unauthorized_message')));
  }

  showReleaseNote(): void {
    // Nothing to read yet.
  }

  showError(key: string): void {
    alert(this.translate.instant(key));
  }

  async offerReload(): Promise<boolean> {
    return confirm(await firstValueFrom(this.translate.get('new_version_alert')));
  }
}
