import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { RouterLink } from '@angular/router';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';

/** All teams of one chat. */
@Component({
  selector: 'trelva-teams-chats-teams-list-dialog',
  imports: [DialogTitleComponent, MatButton, MatDialogModule, RouterLink, AvatarComponent, TranslatePipe],
  template: `
    <trelva-dialog-title text="teams" />
    <mat-dialog-content>
      @for (team of data.teams; track team.id) {
        <a class="team" [routerLink]="['/teamProfile', team.id]" (click)="close()">
          <trelva-avatar showText [titleText]="team.name" [logoUrl]="team.logo?.tiny || team.logo?.url" />
        </a>
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'close' | translate }}</button>
      <a
        matButton="filled"
        [routerLink]="['/management/teams/chats/edit', data.channelId]"
        (click)="close()"
        >{{ 'edit_teams' | translate }}</a
      >
    </mat-dialog-actions>
  `,
  styles: '.team { color: inherit; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsChatsTeamsListDialogComponent extends BaseDialog<
  Pick<ChatChannelDTO, 'channelId' | 'teams'>
> {}
