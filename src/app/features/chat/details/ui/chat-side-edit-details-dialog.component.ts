/*
 * Edits a channel's title and logo in a form that starts from the channel the dialog was opened
 * with. Saving first passes the chosen picture through the inherited logo step, then hands the
 * opened state, the edited state and ways to read, merge and send to the shared save helper. The
 * resulting channel goes to the store before the dialog closes.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { EditChatChannelDTO } from '@app/api/model/edit-chat-channel-dto';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { fields } from '@app/shared/forms/record/merge';
import { saveOnTop } from '@app/shared/forms/record/save-on-top';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ChatChannelActions, ChatMessageActions } from '../../state';
import { ChannelDialog } from '../../ui/channel-dialog';
import { ChatEditDetailsComponent, createDetailsForm } from '../../ui/chat-edit-details.component';

/** Changes the title and logo of a group or team chat. */
@Component({
  selector: 'trelva-chat-side-edit-details-dialog',
  imports: [
    ChatEditDetailsComponent,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="edit_chat_details" [isLocked]="isSaving()" />
    <form [formGroup]="form" (ngSubmit)="save()">
      <mat-dialog-content [inert]="isSaving()">
        <trelva-chat-edit-details isRequired [parentForm]="form" />
      </mat-dialog-content>
      <mat-dialog-actions>
        <button matButton mat-dialog-close [disabled]="isSaving()">{{ 'cancel' | translate }}</button>
        <button
          matButton="filled"
          [attr.aria-busy]="isSaving() || null"
          [class.busy]="isSaving()"
          [disabled]="form.invalid"
        >
          {{ 'save' | translate }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideEditDetailsDialogComponent extends ChannelDialog<ChatChannelDTO> {
  private readonly api = inject(ChatApiService);
  private readonly store = inject(Store);

  protected readonly form = createDetailsForm(this.data);
  /**
   * The details as they stood on opening, in the same shape that save() reads from the server, so
   * that both can be compared field by field.
   */
  private readonly opened = toDetails(this.data);

  constructor() {
    super();
    // Three blanks satisfy the required rule, so the pattern also asks for one character that is
    // no white space. It lets an empty title pass, which is why both rules are needed. Trimming a
    // valid title on save therefore leaves some text.
    this.form.controls.title.addValidators([Validators.required, Validators.pattern(/\S/)]);
  }

  protected save(): void {
    const { channelId } = this.data;
    const { title, logoDTO: picture } = this.form.getRawValue();
    this.saveWithLogo(
      picture,
      logoDTO =>
        saveOnTop({
          opened: this.opened,
          edited: { title: title?.trim(), logoDTO },
          read: () => this.api.getChannelUsingGET(channelId).pipe(map(toDetails)),
          merge: fields(),
          send: details => this.api.editChannelUsingPOST(channelId, details),
        }),
      channel => {
        // Channel state and message state each get their own action with the same channel, as both
        // carry the title and logo.
        this.store.dispatch(ChatChannelActions.updateChannelTitleAndLogo({ channel }));
        this.store.dispatch(ChatMessageActions.updateChatProfileTitleAndLogo({ channel }));
        this.close();
      },
    );
  }
}

/**
 * Reduces a channel to its two editable parts; of the logo only the media id is kept, and a
 * missing logo stays missing. As a constant below the class it is ready in time, since it is first
 * used when a dialog is created.
 */
const toDetails = ({ channelName, logo }: ChatChannelDTO): EditChatChannelDTO => ({
  title: channelName,
  logoDTO: logo && { mediaUUID: logo.mediaUUID },
});
