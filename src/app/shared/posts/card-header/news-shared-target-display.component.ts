/*
 * Shows the enterprise, the team or the teams a post is shared with, each behind an icon. The
 * enterprise is a plain link, while one team and several teams both go through the same method,
 * which turns them into menu entries that link to the profiles. The three parts are tested
 * separately, so a target that holds more than one of them shows each.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SharedTarget } from '@app/api/model/shared-target';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/**
 * The element type for both cases: the single team is wrapped in a list before it gets to
 * `showTeams`.
 */
type Team = NonNullable<SharedTarget['team']>;

/** Whom a post is shared with. Teams are listed in a menu that leads to their profiles. */
@Component({
  selector: 'trelva-news-shared-target-display',
  imports: [RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <span class="visually-hidden">{{ 'news_shared_with' | translate }}{{ ':' | translate }}</span>
    @if (shareTarget().enterprise; as enterprise) {
      <a routerLink="/account/company-profile">
        <trelva-svg-icon icon="public--small" />{{ enterprise.name }}
      </a>
    }
    @if (shareTarget().team; as team) {
      <button type="button" aria-haspopup="menu" (click)="showTeams($event, [team])">
        <trelva-svg-icon icon="team--small" />{{ team.name }}
      </button>
    }
    @if (shareTarget().teams; as teams) {
      <button type="button" aria-haspopup="menu" (click)="showTeams($event, teams)">
        <trelva-svg-icon icon="team--small" />{{ 'multiple_teams' | translate }}
      </button>
    }
  `,
  styles: `
    @use 'plain';

    :host {
      display: flex;
      align-items: center;
    }

    a,
    button {
      @include plain.button;
      display: inline-flex;
      align-items: center;
      gap: 6px;
      padding: 0;

      &:hover {
        text-decoration: underline;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSharedTargetDisplayComponent {
  private readonly menus = inject(MenuService);

  readonly shareTarget = input.required<SharedTarget>();
  /**
   * Doesn't hide the teams: their names still appear in the menu, as disabled entries.
   */
  readonly isNavigationDisabled = input(false, { transform: booleanAttribute });

  /**
   * `currentTarget` is taken from the event at once, because the browser clears it when the
   * dispatch is over. It is the button itself, even if the press landed on the icon inside.
   */
  protected showTeams({ currentTarget }: Event, teams: readonly Team[]): void {
    // Read once for each opening and copied into every entry.
    const isDisabled = this.isNavigationDisabled();
    void this.menus.open(
      currentTarget,
      teams.map(({ teamId, name }) => ({ text: name, link: ['/teamProfile', teamId], isDisabled })),
    );
  }
}
