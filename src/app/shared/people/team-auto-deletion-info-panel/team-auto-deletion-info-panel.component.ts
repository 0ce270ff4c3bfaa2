import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { selectCanManageTeams } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** Tells those who manage teams when this one will be deleted. */
@Component({
  selector: 'trelva-team-auto-deletion-info-panel',
  imports: [AsyncPipe, InfoPanelComponent, NgxDatePipe, SvgIconComponent, TranslatePipe],
  template: `
    @if (canManageTeams() && expiryDate()) {
      <trelva-info-panel>
        <div class="row">
          <trelva-svg-icon icon="info--small" />
          <p>
            <span
              [innerHTML]="
                'automated_team_cleanup_message' | translate: { date: expiryDate() | ngxDate | async }
              "
            ></span
            >&nbsp;<button type="button" class="link" (click)="openFeedbackForm(isLargeScreen())">
              {{ 'feedback' | translate }}
            </button>
          </p>
        </div>
      </trelva-info-panel>
    }
  `,
  styles: `
    .row {
      display: flex;
      gap: 8px;
      padding: 12px 16px;
    }

    trelva-svg-icon {
      margin-top: 2px;
      color: var(--warning);
    }

    .link {
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamAutoDeletionInfoPanelComponent {
  private readonly dialogs = inject(DialogService);
  private readonly router = inject(Router);

  /** Empty for a team that stays. */
  readonly expiryDate = input<string | null>();

  protected readonly canManageTeams = inject(Store).selectSignal(selectCanManageTeams);
  protected readonly isLargeScreen = isLargeScreen();

  async openFeedbackForm(isDesktopView: boolean): Promise<void> {
    if (!isDesktopView) {
      await this.router.navigateByUrl('/account/my-profile/feedback');
      return;
    }
    const { FeedbackDialogComponent } =
      await import('@app/shared/dialogs/feedback-dialog/feedback-dialog.component');
    void this.dialogs.open(FeedbackDialogComponent);
  }
}
