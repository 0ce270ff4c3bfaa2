import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The outline of a phone around a sketch of what a learner will see. */
@Component({
  selector: 'trelva-phone-frame',
  imports: [TranslatePipe],
  template: `
    <!-- It scrolls, so the keyboard has to reach it. -->
    <div class="screen" role="group" tabindex="0" [attr.aria-label]="'preview' | translate">
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
      box-sizing: border-box;
      width: 287px;
      max-width: 100%;
      height: 594px;
      margin-inline: auto;
      padding: 16px 0;
      overflow: hidden;
      border: 8px solid var(--mat-sys-on-surface);
      border-radius: 36px;
      background: var(--mat-sys-surface);
    }

    .screen {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      box-sizing: border-box;
      height: 100%;
      padding: 8px 16px;
      overflow: hidden auto;
      outline-offset: -2px;
      overflow-wrap: anywhere;
      text-align: center;
      white-space: pre-line;

      > ::ng-deep * {
        flex-shrink: 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneFrameComponent {}
