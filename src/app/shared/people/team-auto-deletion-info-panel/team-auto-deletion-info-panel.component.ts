import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { selectCanManageTeams } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { injectOpenFeedback } from '@app/shared/dialogs/feedback-dialog/open-feedback';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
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
            >&nbsp;<button type="button" class="link" (click)="openFeedbackForm()">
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
  /** Empty for a team that stays. */
  readonly expiryDate = input<string | null>();

  protected readonly canManageTeams = inject(Store).selectSignal(selectCanManageTeams);
  protected readonly openFeedbackForm = injectOpenFeedback();
}
