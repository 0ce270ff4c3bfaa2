/*
 * Shows the 'powered by' line and, once it is known, the version of the running build.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VersionService } from '@app/core/start/version.service';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-powered-by',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'powered_by' | translate }}</p>
    @if (version(); as version) {
      <p>{{ 'Build version' | translate: { version } }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      font: var(--mat-sys-label-small);
      font-weight: 400;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoweredByComponent {
  /**
   * Undefined until the service's first value, during which the template leaves the version line
   * out. toSignal also ends the subscription with the component.
   */
  protected readonly version = toSignal(inject(VersionService).getRunningVersion());
}
