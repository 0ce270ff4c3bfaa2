/*
 * Frames a team's profile: a way back, a notice on deletion, the team's details and the tabs, with
 * the chosen tab's page in the outlet below. The team comes from the route's data, resolved before
 * this component is shown, so there is no loading state. Whether the reader is a guest comes from
 * the store and decides both the tabs and what the details show.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatTabsModule } from '@angular/material/tabs';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { selectIsGuestUser } from '@app/core/store';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TeamAutoDeletionInfoPanelComponent } from '@app/shared/people/team-auto-deletion-info-panel/team-auto-deletion-info-panel.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamProfileDetailComponent } from '../team-profile-detail.component';

/**
 * The order matters, because a guest gets only the first entry. Links are relative to the team's
 * route and must match its child paths: on /teamProfile/3, './subteams' opens
 * /teamProfile/3/subteams while the address bar keeps /teamProfile/3. './' is a prefix of the
 * other two, so without exact matching the members' tab would stay marked beside them.
 */
const TABS = [
  { text: 'members', link: './' },
  { text: 'subteams', link: './subteams' },
  { text: 'team_hierarchy', link: './hierarchy' },
];

/** A team's profile. Its tabs leave the address alone, so that "back" leaves the profile. */
@Component({
  selector: 'trelva-team-profile-container',
  imports: [
    MatButton,
    MatTabsModule,
    RouterLink,
    RouterLinkActive,
    RouterOutlet,
    SvgIconComponent,
    TeamAutoDeletionInfoPanelComponent,
    TeamProfileDetailComponent,
    TranslatePipe,
  ],
  template: `
    <section class="page">
      <button matButton type="button" (click)="goBack('/home')">
        <trelva-svg-icon icon="back--small" /> {{ 'back_button' | translate }}
      </button>
      <trelva-team-auto-deletion-info-panel [expiryDate]="team().expiryDate" />
      <div class="card">
        <trelva-team-profile-detail [team]="team()" [isGuest]="isGuest()" />
        <nav mat-tab-nav-bar [mat-stretch-tabs]="false" [tabPanel]="panel">
          @for (tab of tabs(); track tab) {
            <a
              #current="routerLinkActive"
              mat-tab-link
              routerLinkActive
              skipLocationChange
              [routerLink]="tab.link"
              [routerLinkActiveOptions]="{ exact: true }"
              [active]="current.isActive"
            >
              {{ tab.text | translate }}
            </a>
          }
        </nav>
      </div>
      <mat-tab-nav-panel #panel><router-outlet /></mat-tab-nav-panel>
    </section>
  `,
  styles: `
    .page {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }

    button {
      justify-self: start;
      margin-inline-start: -12px;
    }

    trelva-team-auto-deletion-info-panel:empty {
      display: none;
    }

    .card {
      padding-block-end: 0;
      --mat-tab-divider-height: 0;
    }

    nav {
      margin-block-start: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamProfileContainerComponent {
  /**
   * The key must be the one under which the route resolves the team. It is read as a signal, since
   * the router keeps this component when only the team's id changes.
   */
  protected readonly team = routeData<TeamDetailedProfileDTO>('team');
  protected readonly isGuest = inject(Store).selectSignal(selectIsGuestUser);
  /**
   * slice(0, 1) leaves a guest with the members' tab alone.
   */
  protected readonly tabs = computed(() => (this.isGuest() ? TABS.slice(0, 1) : TABS));
  protected readonly goBack = injectGoBack();
}
