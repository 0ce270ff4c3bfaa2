import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The end of the row of a course, a module or an event: its audience, and its menu. */
@Component({
  selector: 'trelva-learning-row-actions',
  imports: [MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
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
    <button
      matIconButton
      type="button"
      aria-haspopup="menu"
      [attr.aria-label]="'actions_for' | translate: { name: name() }"
      (click)="menus.open($event.currentTarget, entries())"
    >
      <trelva-svg-icon icon="more-action--small" />
    </button>
  `,
  styles: ':host { display: flex; justify-content: flex-end; gap: 4px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningRowActionsComponent {
  protected readonly menus = inject(MenuService);

  readonly name = input.required<string>();
  readonly entries = input.required<MenuEntry[]>();
  readonly share = output();
}
