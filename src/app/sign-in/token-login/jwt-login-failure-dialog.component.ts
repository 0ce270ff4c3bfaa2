import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';

/** Says that a login link didn't work. */
@Component({
  selector: 'trelva-jwt-login-failure-dialog',
  imports: [DialogTitleComponent, MatButtonModule, MatDialogModule, TranslatePipe],
  template: `
    <trelva-dialog-title text="lisoma_login_failure_title" />
    <mat-dialog-content>{{ 'lisoma_login_failure_text' | translate }}</mat-dialog-content>
    @if (data.showLoginBtn) {
      <mat-dialog-actions align="end">
        <button matButton="filled" mat-dialog-close>{{ 'login' | translate }}</button>
      </mat-dialog-actions>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JwtLoginFailureDialogComponent extends BaseDialog<{ showLoginBtn: boolean }> {}
