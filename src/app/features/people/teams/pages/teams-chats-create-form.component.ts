/*
 * A form page for the logo, title and teams of a chat. A chat in the route data makes it edit, and
 * without one it creates. The form group holds what is entered, the record form turns it into
 * requests, and the page handles saving, discarding and leaving. Teams are picked in a dialog that
 * writes its choice back to the form. After a save, a confirmation decides whether the user goes
 * to the chat or back.
 */
import { ChangeDetectionStrategy, Component, TemplateRef, inject, viewChild } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { MediaApiService } from '@app/api/media/media-api.service';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { objectAddress } from '@app/core/util/object-address';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { openerLeft } from '@app/shared/dialogs/dialog/opener-left';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import {
  UploadLogoComponent,
  createLogoForm,
  toLogoValue,
} from '@app/shared/files/upload-logo/upload-logo.component';
import { uploadMediaIfNeeded } from '@app/shared/files/upload-media-if-needed';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { entries, fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { SelectableTeam } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams.component';
import { LimitItemsToPipe } from '@app/shared/text/pipes/limit-items-to.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { TeamsChatsSelectTeamsDialogComponent } from '../ui/teams-chats-select-teams-dialog.component';

/**
 * Both modes have the same three keys, so the rest of the component can use a text without asking
 * which mode it is in.
 */
const TEXTS = {
  created: {
    title: 'team_chat_created',
    message: 'team_chat_created_message',
    note: 'team_chat_created_alert_message',
  },
  edited: {
    title: 'team_chat_edited',
    message: 'team_chat_edited_message',
    note: 'team_chat_edited_alert_message',
  },
} as const;

type TeamChat = Pick<ChatChannelProfileDTO, 'channel'> & { teams: readonly SelectableTeam[] };

/** Creates a team chat, or edits the one that the route has loaded. */
@Component({
  selector: 'trelva-teams-chats-create-form',
  imports: [
    FormControlErrorComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    LimitItemsToPipe,
    TranslatePipe,
    UploadLogoComponent,
  ],
  template: `
    @let fields = form.controls;
    <trelva-form-page
      [titleText]="chat() ? 'Edit_team_chat' : 'Create_team_chat'"
      [submitText]="chat() ? 'save' : 'create'"
      [page]="page"
    >
      <div class="wide">
        <span class="field-label">{{ 'chat_logo' | translate }}</span>
        <trelva-upload-logo
          buttonText="add_game_logo"
          defaultIcon="team--medium"
          [logoForm]="fields.logoDTO"
        />
      </div>
      <trelva-form-simple-input
        class="wide"
        labelText="Chat_title"
        placeholder="create_chat_title"
        [inputField]="fields.title"
      />
      <div class="field wide" role="group" aria-labelledby="teams-label">
        <span id="teams-label" class="field-label">{{ 'teams_label' | translate }}*</span>
        <button type="button" class="link" aria-haspopup="dialog" (click)="openSelectTeamsDialog()">
          {{ (teamNames() | limitItemsTo: 3) || ('please_select_teams' | translate) }}
        </button>
        @if (page.isFieldInvalid(fields.teams)) {
          <trelva-form-control-error [errorMessage]="'news_target_required' | translate" />
        }
      </div>
    </trelva-form-page>
    <ng-template #notMember
      ><p class="caution">{{ texts.note | translate }}</p></ng-template
    >
  `,
  styles: '.caution { color: var(--mat-sys-error); } .link { overflow-wrap: anywhere; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsChatsCreateFormComponent implements PageWithForm {
  private readonly chatApi = inject(ChatApiService);
  private readonly dialogs = inject(DialogService);
  private readonly router = inject(Router);
  private readonly upload = uploadMediaIfNeeded(inject(MediaApiService));
  private readonly notMember = viewChild.required<TemplateRef<unknown>>('notMember');
  private readonly left = openerLeft();

  protected readonly chat = routeData<TeamChat | undefined>('teamChatDetails');
  /**
   * Chosen once, when the component is created: the wording does not follow a later change of the
   * chat.
   */
  protected readonly texts = this.chat() ? TEXTS.edited : TEXTS.created;
  protected readonly form = new FormGroup({
    logoDTO: createLogoForm(),
    title: formControl(''),
    teams: formControl<readonly SelectableTeam[]>([], Validators.required),
  });
  private readonly record = new RecordForm({
    form: this.form,
    record: this.chat,
    // Also runs without a chat, when creating; title and teams are then undefined.
    toValue: chat => ({
      logoDTO: toLogoValue(chat?.channel.logo),
      title: chat?.channel.title,
      teams: chat?.teams,
    }),
    merge: fields({ teams: entries(({ teamId }) => teamId) }),
    // The body waits for the logo: what the upload gives back becomes logoDTO. Of each team only
    // the id is sent, so teams is a list of numbers from here on.
    toBody: ({ logoDTO: picture, title, teams }) =>
      this.upload(picture.mediaUUID, picture.imageFile).pipe(
        map(logoDTO => ({ logoDTO, title, teams: teams.map(({ teamId }) => teamId) })),
      ),
    read: ({ channel }): Observable<TeamChat> => this.chatApi.channelProfileUsingGET(channel.channelId),
    // The edit request calls the list teamIds where the body says teams, hence the renaming;
    // creating sends the body as it is. The server answers with the bare channel, which is wrapped
    // to have the shape that saved and read take apart.
    update: ({ channel }, { teams: teamIds, ...details }) =>
      this.chatApi
        .editChannelUsingPOST(channel.channelId, { ...details, teamIds })
        .pipe(map(edited => ({ channel: edited }))),
    create: chat => this.chatApi.createNewChannelUsingPOST(chat).pipe(map(channel => ({ channel }))),
    // Searches the managed channels by title and looks at the first page of results only. The
    // empty teams merely complete the type and do not mean that a chat has none.
    find: ({ title }) =>
      this.chatApi.named
        .listManagedChannelsUsingGET({
          filter: title,
          order: 'CHANNEL_TITLE_A_TO_Z',
          page: 0,
          pageSize: APP_CONSTANTS.pageSize,
        })
        .pipe(map(channels => channels.map(channel => ({ channel, teams: [] })))),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    // Nothing waits for the confirmation; it goes on by itself until the user has answered.
    saved: ({ channel }) => void this.confirm(channel),
    discardTo: '/management/teams/chats',
  });
  /**
   * A signal, because a new value in a control does not by itself refresh a view with OnPush. With
   * no names the button asks to select teams.
   */
  protected readonly teamNames = controlSignal(
    () => this.form.controls.teams,
    ({ value }) => value.map(({ name }) => name),
  );

  /**
   * The guard for unsaved changes gets its answer from the page, so there is one notion of what
   * counts as changed.
   */
  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  protected async openSelectTeamsDialog(): Promise<void> {
    const { teams } = this.form.controls;
    const chosen = await this.dialogs.open(TeamsChatsSelectTeamsDialogComponent, { data: teams.value });
    // Without a choice the form stays as it was. An empty list is still a choice: it is written to
    // the control, where the required validator then rejects it.
    if (chosen) {
      // Setting a value from code leaves a control pristine, so it has to be marked by hand, or
      // the change would not count as unsaved. It comes first so that listeners to the new value
      // already find the control dirty.
      teams.markAsDirty();
      teams.setValue(chosen);
    }
  }

  /** Only members of its teams can go to the chat. */
  private async confirm({ channelId, allowedToWrite }: ChatChannelDTO): Promise<void> {
    if (this.router.currentNavigation()) {
      return; // The user has chosen where to go.
    }
    const { title, message } = this.texts;
    // Those who may write are offered the way to the chat. For others the note from the template
    // takes the place of that button's text, since the chat would not be open to them.
    const goesToChat = await this.dialogs.open(ConfirmationDialogComponent, {
      // Closed by the browser's back button, it would go back a second time.
      closeOnNavigation: false,
      until: this.left,
      data: {
        title,
        message,
        secondaryButtonText: 'close',
        ...(allowedToWrite ? { primaryButtonText: 'Go to Chat' } : { messageTemplate: this.notMember() }),
      },
    });
    // Everything but a yes leads back, including a dialog that was closed without an answer.
    if (goesToChat) {
      this.page.leaveFor(objectAddress('channel', channelId));
    } else {
      this.page.goBack();
    }
  }
}
