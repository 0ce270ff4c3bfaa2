/*
 * Shows a share button and a menu button side by side at the end of a table row. It decides
 * nothing itself: a click on the share button goes to the parent as an output, and the menu's
 * entries come in from the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The end of the row of a course, a module or an event: its audience, and its menu. */
@Component({
  selector: 'trelva-learning-row-actions',
  imports: [MatIconButton, MatTooltip, MenuButtonComponent, SvgIconComponent, TranslatePipe],
  template: `
    @let shareText = 'manage_sharing' | translate;
    <button
      matIconButton
      type="button"
      [attr.aria-label]="shareText + ': ' + name()"
      [matTooltip]="shareText"
      (click)="share.emit()"
    >
      <trelva-svg-icon icon="share--small" />
    </button>
    <trelva-menu-button icon="more-action--small" [entries]="entries()" [name]="name()" />
  `,
  styles: ':host { display: flex; justify-content: flex-end; gap: 4px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningRowActionsComponent {
  /**
   * Added to the spoken label of the share button, so that equal buttons in different rows can be
   * told apart: the translated text, then ': Intro' for a row named Intro.
   */
  readonly name = input.required<string>();
  readonly entries = input.required<MenuEntries>();
  /**
   * Carries no value, as the parent binds it per row and so knows which one was meant.
   */
  readonly share = output();
}
