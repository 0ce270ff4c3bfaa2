/*
 * Frames projected menu items in a card that is also a navigation landmark, with one key serving
 * as visible heading and as label.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@ngx-translate/core';

/** Rows of a profile's menu under their heading. */
@Component({
  selector: 'trelva-profile-menu-group',
  imports: [TranslatePipe],
  template: `
    <nav class="card" [attr.aria-label]="heading() | translate">
      <h2>{{ heading() | translate }}</h2>
      <ng-content />
    </nav>
  `,
  styles: `
    nav {
      display: grid;
      gap: 2px;
      padding: 8px calc(var(--card-padding) - 8px) 12px;
    }

    h2 {
      padding: 8px 8px 4px;
      font: var(--mat-sys-title-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileMenuGroupComponent {
  /**
   * A translation key, not text. The label made from it lets screen readers tell several groups on
   * one page apart.
   */
  readonly heading = input.required<TextKey>();
}
