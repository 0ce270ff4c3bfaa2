/*
 * Draws a team's picture, name and description, and a line that links to its parent team and its
 * admin. Everything comes from the team input. The template sets the parent to undefined for a
 * guest, so the link and the dash after it both depend on that one value.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TeamDetailedProfileDTO } from '@app/api/model/team-detailed-profile-dto';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Who a team is, where it belongs and who looks after it. */
@Component({
  selector: 'trelva-team-profile-detail',
  imports: [AvatarComponent, RouterLink, TranslatePipe],
  template: `
    @let parent = isGuest() ? undefined : team().parentTeam;
    <trelva-avatar
      size="large"
      [isCursorPointer]="false"
      [titleText]="team().name"
      [logoUrl]="team().logo?.url || team().logo?.large"
    />
    <div class="text">
      <h1>{{ team().name }}</h1>
      @if (team().description; as description) {
        <p class="reading">{{ description }}</p>
      }
      <p class="details">
        @if (parent) {
          {{ 'part_parent_team' | translate
          }}<a [routerLink]="['/teamProfile', parent.teamId]">{{ parent.name }}</a>
        }
        @if (team().teamAdmin; as admin) {
          {{ parent ? ' - ' : '' }}{{ 'team_admin' | translate }}&nbsp;<a
            [routerLink]="['/profile', admin.id]"
            >{{ admin.name }}</a
          >
        }
      </p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 16px 24px;

      @media (max-width: 599px) {
        flex-direction: column;
        text-align: center;
      }
    }

    trelva-avatar {
      flex: none;
    }

    .text {
      display: grid;
      gap: 4px;
      overflow-wrap: anywhere;
    }

    .reading {
      white-space: pre-line;
    }

    a {
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamProfileDetailComponent {
  /**
   * Bakery with the parent Shops and the admin Bo shows both links, joined by a dash. A guest sees
   * only Bo, without the dash. The picture is taken from the logo's url, or from large if there is
   * none.
   */
  readonly team = input.required<TeamDetailedProfileDTO>();
  readonly isGuest = input(false);
}
