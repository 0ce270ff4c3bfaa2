/*
 * Shows a panel's translated title with one button that tells the parent to leave. The kind of
 * exit sets the button's label, icon and class, and by that class its place: 'back' is moved
 * before the title, 'close' stays behind it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The title of a panel at the side, with the way out of it. */
@Component({
  selector: 'trelva-panel-header',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <h2 class="ellipsis">{{ text() | translate }}</h2>
    <button
      matIconButton
      type="button"
      [attr.aria-label]="exit() | translate"
      [class]="exit()"
      (click)="exited.emit()"
    >
      <trelva-svg-icon size="medium" [icon]="exit() === 'back' ? 'back--small' : 'close--small'" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      align-items: center;
      gap: 4px;
      box-sizing: border-box;
      height: 64px;
      padding-inline: 16px 8px;
      border-block-end: 1px solid var(--mat-sys-outline-variant);
    }

    h2 {
      flex: 1;
      font: var(--mat-sys-title-medium);
    }

    .back {
      order: -1;
      margin-inline-start: -10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PanelHeaderComponent {
  readonly text = input.required<TextKey>();
  /**
   * Serves as translation key and CSS class at once, so renaming a value means changing the texts
   * and the styles too. The icon is 'close--small' for whatever isn't 'back'.
   */
  readonly exit = input.required<'back' | 'close'>();

  /**
   * Carries no value; the header closes nothing itself.
   */
  readonly exited = output();
}
