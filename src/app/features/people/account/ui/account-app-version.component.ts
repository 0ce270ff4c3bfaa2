/*
 * Shows the version of the web app and, if both its version and build number are known, a second
 * line for the surrounding shell app.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VersionService } from '@app/core/start/version.service';
import { TranslatePipe } from '@ngx-translate/core';

/** Which build this is, for small screens, whose menu has no room for it. */
@Component({
  selector: 'trelva-account-app-version',
  imports: [TranslatePipe],
  template: `
    @if (version(); as version) {
      @let app = version.shellAppInfo;
      <p>{{ 'Build version' | translate: { version: version.webVersion } }}</p>
      @if (app.version && app.build) {
        <p>{{ 'app_version' | translate: { version: app.version, buildVersion: app.build } }}</p>
      }
    }
  `,
  styles: ':host { text-align: center; }',
  host: { class: 'details' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountAppVersionComponent {
  /**
   * Undefined until the service emits, and the template draws nothing until then. `toSignal` ends
   * the subscription together with the component.
   */
  protected readonly version = toSignal(inject(VersionService).getVersion());
}
