/*
 * Shows the controls above the channel list and writes what the user picks into a form that the
 * parent owns. It loads nothing itself: the parent listens to the two controls and dispatches the
 * actions. The new chat button opens the creation dialog, whose result can set the kind back,
 * which reaches the parent by the same way.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import { MatTooltip } from '@angular/material/tooltip';
import { ChannelFilter } from '@app/core/store/chat/chat-channel.actions';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Lives outside the class so that the parent can create the form and pass it in. The search
 * control is nullable, so readers of its value have to deal with null.
 */
export const createSearchForm = () =>
  new FormGroup({
    search: new FormControl(''),
    type: formControl<ChannelFilter>('ALL'),
  });

/** Above the channels: search, a new chat, and which kinds to show. */
@Component({
  selector: 'trelva-chat-channels-search',
  imports: [
    MatButtonToggleModule,
    MatIconButton,
    MatTooltip,
    SearchBoxComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-search-box hasClear isFull [inputField]="searchForm().controls.search" />
    <button
      matIconButton
      type="button"
      [attr.aria-label]="'start_a_new_chat' | translate"
      [disabled]="isDisabled()"
      [matTooltip]="'start_a_new_chat' | translate"
      (click)="createChannel()"
    >
      <trelva-svg-icon icon="new-chat--medium" />
    </button>
    <mat-button-toggle-group
      hideSingleSelectionIndicator
      [attr.aria-label]="'chat' | translate"
      [disabled]="isDisabled()"
      [value]="type()"
    >
      <!-- A click on the tab that is open counts too: it loads the list again. -->
      @for (tab of tabs; track tab.type) {
        <mat-button-toggle [value]="tab.type" (change)="searchForm().controls.type.setValue(tab.type)">
          {{ tab.text | translate }}
        </mat-button-toggle>
      }
    </mat-button-toggle-group>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: 16px 8px;
      padding: 16px;
    }

    :host(.inert) {
      cursor: not-allowed;
    }

    button {
      margin-inline-end: -8px;
    }

    mat-button-toggle-group {
      grid-column: 1 / -1;
      flex-wrap: wrap;
    }

    mat-button-toggle {
      flex: 1 1 0;
    }
  `,
  host: { '[class.inert]': 'isDisabled()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelsSearchComponent {
  private readonly dialogs = inject(DialogService);

  readonly searchForm = input.required<ReturnType<typeof createSearchForm>>();
  /**
   * Covers the button, the tabs and the look of the host. The search box is not bound to it; its
   * control is disabled through the form by the parent.
   */
  readonly isDisabled = input(false);

  /**
   * The tabs are not bound as a form control. They show this value, and their change handler
   * writes back with setValue, which emits even for an unchanged value.
   */
  protected readonly type = controlSignal(this.searchForm, ({ controls }) => controls.type.value);
  /**
   * The order here is the order of the tabs. Without "as const", type would widen to string and no
   * longer fit the control's ChannelFilter.
   */
  protected readonly tabs = [
    { type: 'ALL', text: 'All' },
    { type: 'SINGLE_AND_GROUP', text: 'my_chats' },
    { type: 'TEAM', text: 'team_chats' },
  ] as const;

  protected async createChannel(): Promise<void> {
    // The dialog's code is imported when the button is pressed, not with the column.
    const result = await this.dialogs.open(() =>
      import('./creation/chat-channel-creation-dialog.component').then(
        m => m.ChatChannelCreationDialogComponent,
      ),
    );
    // A dialog that closes without a result changes nothing here.
    if (result?.resetSearchForm) {
      // Emits even if 'ALL' is already chosen, so the list is loaded again after a chat was
      // created.
      this.searchForm().controls.type.setValue('ALL');
    }
  }
}
