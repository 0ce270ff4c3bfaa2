/*
 * Offers an edit link and a delete button for a table row, and leaves the deleting, with any
 * question to the user, to whoever listens.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The end of a row of the tables of streams and categories. */
@Component({
  selector: 'trelva-stream-row-buttons',
  imports: [MatIconButton, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <a matIconButton [attr.aria-label]="'edit' | translate" [routerLink]="editLink()">
      <trelva-svg-icon icon="edit--small" />
    </a>
    <button matIconButton type="button" [attr.aria-label]="'delete' | translate" (click)="deleteRow.emit()">
      <trelva-svg-icon icon="delete--small" />
    </button>
  `,
  styles: ':host { display: flex; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowButtonsComponent {
  /**
   * Goes straight to `routerLink`, so a path without a leading slash is resolved relative to the
   * current route.
   */
  readonly editLink = input.required<string>();

  /**
   * Carries no value, so the listener has to know which row it belongs to.
   */
  readonly deleteRow = output();
}
