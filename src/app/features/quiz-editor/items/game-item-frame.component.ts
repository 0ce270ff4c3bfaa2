/*
 * Lays out the title, the projected fields beside the projected phone, and the buttons. It keeps
 * no state: the inputs decide what is locked and shown, and `save` hands the click to the host.
 * The close button doesn't give the result 'close', so a `DirtyModalWarning` around it still asks
 * after a change.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TextKey } from '@app/core/language/text-key';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The frame of an item's dialog: its fields, the phone beside them, and the buttons with the last failure. */
@Component({
  selector: 'trelva-game-item-frame',
  imports: [DialogTitleComponent, FormControlErrorComponent, MatButton, MatDialogModule, TranslatePipe],
  template: `
    <trelva-dialog-title [isLocked]="loading()" [text]="titleText()" />
    <mat-dialog-content>
      <div class="columns">
        <div [attr.inert]="loading() ? '' : null"><ng-content /></div>
        <div><ng-content select="[phone]" /></div>
      </div>
    </mat-dialog-content>
    <mat-dialog-actions>
      @if (failure(); as failure) {
        <trelva-form-control-error role="alert" [errorMessage]="failure | translate" />
      }
      <button matButton mat-dialog-close [disabled]="loading()">{{ 'close' | translate }}</button>
      <button
        matButton="filled"
        type="button"
        [class.busy]="loading()"
        [disabled]="!canSave()"
        (click)="save.emit()"
      >
        {{ 'save_changes' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styleUrl: './game-item-frame.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameItemFrameComponent {
  readonly titleText = input.required<TextKey>();
  /**
   * This alone disables the save button. `loading` doesn't, so the receiver of `save` must bear a
   * second click, as `GameItem.saveItem` does by returning early.
   */
  readonly canSave = input(false);
  /**
   * Makes the fields inert, which keeps focus and clicks away from them; the phone's column is
   * left as it is.
   */
  readonly loading = input(false);
  readonly failure = input<TextKey | null>(null);

  readonly save = output();
}
