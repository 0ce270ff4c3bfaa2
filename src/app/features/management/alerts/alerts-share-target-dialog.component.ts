import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { RouterLink } from '@angular/router';
import { TeamSummaryDTO } from '@app/api/model/team-summary-dto';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The teams that an alert went to. */
@Component({
  selector: 'trelva-alerts-share-target-dialog',
  imports: [
    AvatarComponent,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="news_shared_with" />
    <mat-dialog-content>
      @for (team of data.teams; track team.id) {
        <a mat-dialog-close [routerLink]="['/teamProfile', team.id]">
          <trelva-avatar showText [logoUrl]="team.logo?.tiny ?? team.logo?.url" [titleText]="team.name" />
        </a>
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: 'a { color: inherit; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertsShareTargetDialogComponent extends BaseDialog<{ teams: TeamSummaryDTO[] }> {}
