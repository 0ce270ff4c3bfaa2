/*
 * Shows the kinds of item as tiles and closes with the type of the chosen one. Each tile is a
 * label with a transparent radio input stretched over it, so clicks, arrow keys and focus work as
 * in a plain radio group, while the `:has` rules draw the state on the label. The label's
 * `position: relative` keeps the input within its own tile. Picking a tile fills `chosen`, which
 * enables "next"; "cancel" closes without a type, so the caller has to expect none.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ITEM_TYPES, WrittenItemType } from './item-types';

/** Asks which kind of item to add. */
@Component({
  selector: 'trelva-game-item-type-choose',
  imports: [DialogTitleComponent, MatButton, MatDialogModule, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-dialog-title text="choose_item_type" />
    <mat-dialog-content>
      <div class="tiles" role="radiogroup" [attr.aria-label]="'choose_item_type' | translate">
        @for (kind of kinds; track kind.type) {
          <label>
            <input type="radio" name="itemType" (change)="chosen.set(kind.type)" />
            <trelva-svg-icon size="large" [icon]="kind.icon" />
            <span>{{ kind.label | translate }}</span>
          </label>
        }
      </div>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" [disabled]="!chosen()" (click)="close(chosen())">
        {{ 'next' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    .tiles {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(128px, 1fr));
      gap: 12px;
    }

    label {
      position: relative;
      display: grid;
      place-content: start center;
      justify-items: center;
      gap: 12px;
      padding: 24px 8px 16px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: var(--mat-sys-corner-medium);
      font: var(--mat-sys-label-large);
      text-align: center;

      &:hover,
      &:has(:checked) {
        border-color: var(--mat-sys-primary);
      }

      &:has(:checked) {
        outline: 1px solid var(--mat-sys-primary);
        background: var(--mat-sys-primary-container);
        color: var(--mat-sys-primary);
      }

      &:has(:focus-visible) {
        outline: 2px solid var(--mat-sys-primary);
        outline-offset: 2px;
      }
    }

    @media (max-width: 511px) {
      .tiles {
        grid-template-columns: 1fr;
      }

      label {
        display: flex;
        align-items: center;
        justify-content: start;
        padding: 12px 16px;
      }
    }

    input {
      position: absolute;
      inset: 0;
      z-index: 1;
      width: 100%;
      height: 100%;
      margin: 0;
      opacity: 0;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameItemTypeChooseComponent extends BaseDialog<void, WrittenItemType> {
  // The item's own dialog follows at once.
  static override readonly config: DialogConfig = { exitAnimationDuration: 0 };

  /**
   * The tiles appear in the order of this list. The template tracks them by `type`, so a type may
   * occur once.
   */
  protected readonly kinds = ITEM_TYPES;
  /**
   * Undefined until the first pick, which keeps "next" disabled. A radio input can't be unpicked
   * by the user, so after that the button stays enabled and closes with the latest pick.
   */
  protected readonly chosen = signal<WrittenItemType | undefined>(undefined);
}
