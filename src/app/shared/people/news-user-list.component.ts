/*
 * Lists people as links with avatar, name and title. A click closes the surrounding dialog and
 * follows the link to the profile, so the dialog doesn't stay open over the new page. The close
 * directive looks for the dialog around it, so the component belongs inside one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatDialogClose } from '@angular/material/dialog';
import { RouterLink } from '@angular/router';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { AvatarComponent } from './avatar/avatar.component';

/**
 * Just the fields that the template reads, so callers needn't have a whole profile.
 */
export type NewsUserListItem = Pick<UserProfileDTO, 'userId' | 'screenName' | 'avatar' | 'title'>;

/** People in a dialog, each leading to their profile. */
@Component({
  selector: 'trelva-news-user-list',
  imports: [AvatarComponent, MatDialogClose, RouterLink],
  template: `
    @for (user of userList(); track user.userId) {
      <a mat-dialog-close [routerLink]="['/profile', user.userId]">
        <trelva-avatar
          showText
          [logoUrl]="user.avatar?.tiny ?? user.avatar?.url"
          [secondaryText]="user.title"
          [titleText]="user.screenName"
        />
      </a>
    }
  `,
  styles: `
    a {
      display: block;
      margin-inline: -12px;
      padding: 8px 12px;
      border-radius: var(--mat-sys-corner-extra-small);
      color: inherit;

      &:hover {
        background: var(--mat-sys-surface-variant);
        text-decoration: none;
      }
    }

    trelva-avatar {
      --avatar: 40px;
      --letters: 0.875rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsUserListComponent {
  /**
   * Rows are tracked by `userId`, so each person should occur once. An empty list renders nothing.
   */
  readonly userList = input.required<readonly NewsUserListItem[]>();
}
