/*
 * Draws a card for either a team or a person, depending on which input is set. A computed value
 * brings both into one shape of address, name, text and picture, from which the template draws the
 * avatar and the link. That link covers the whole card through an absolutely placed
 * pseudo-element. The icon buttons share its z-index but come later in the document, so they lie
 * above it and stay clickable.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { UserSummaryDTO } from '@app/api/model/user-summary-dto';
import { objectAddress } from '@app/core/util/object-address';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { StartChat } from '@app/shared/people/start-chat';
import { TranslatePipe } from '@ngx-translate/core';

/** A team or one of its members in a list: the whole card leads to the profile. */
@Component({
  selector: 'trelva-team-profile-card',
  imports: [AvatarComponent, MatIconButton, MatTooltip, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    @let card = shown();
    <a class="whole" [routerLink]="card.address">
      <trelva-avatar
        showText
        isTruncateText
        size="medium"
        [titleText]="card.name"
        [secondaryText]="card.text"
        [logoUrl]="card.picture?.tiny || card.picture?.url"
        [isOutOfOffice]="!team() && !!user()?.isOutOfOffice"
      />
    </a>
    @if (!team() && user(); as user) {
      <!-- For the pointer only: the card's own link leads to the same page. -->
      <a
        matIconButton
        aria-hidden="true"
        [tabIndex]="-1"
        [matTooltip]="'tooltip_view_profile' | translate"
        [routerLink]="card.address"
      >
        <trelva-svg-icon icon="user--medium" />
      </a>
      @if (isChatEnabled()) {
        <button
          matIconButton
          type="button"
          [class.busy]="chat.isStarting()"
          [attr.aria-label]="('tooltip_start_chat' | translate) + ': ' + user.name"
          [matTooltip]="'tooltip_start_chat' | translate"
          (click)="chat.with(user.id)"
        >
          <trelva-svg-icon icon="chat-user--medium" />
        </button>
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      min-width: 0;
      padding: 12px 8px 12px 16px;

      &:hover {
        border-color: var(--mat-sys-outline);
      }
    }

    .whole,
    .whole:hover {
      flex: 1;
      min-width: 0;
      color: inherit;
      text-decoration: none;
    }

    .whole::after {
      content: '';
      position: absolute;
      inset: 0;
      z-index: 1;
    }

    [matIconButton] {
      z-index: 1;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamProfileCardComponent {
  /**
   * Wins when both inputs are set: the absence mark and the person's buttons are then left out.
   */
  readonly team = input<TeamProfileDTO>();
  /** Shown when there is no team. */
  readonly user = input<UserSummaryDTO>();
  /**
   * Matters only for a person, since a team's card has no chat button.
   */
  readonly isChatEnabled = input(false);

  /**
   * Each card makes its own instance, whose isStarting marks the chat button as busy.
   */
  protected readonly chat = new StartChat();
  /**
   * A team with id 3, the name Bakery and no description gives the address of team 3, that name
   * and an undefined text. With neither input set, the person's branch is taken and its fields are
   * undefined, which is why it reads user with a question mark.
   */
  protected readonly shown = computed(() => {
    const [team, user] = [this.team(), this.user()];
    return team
      ? {
          address: objectAddress('team', team.teamId),
          name: team.name,
          text: team.description,
          picture: team.logo,
        }
      : {
          address: objectAddress('person', user?.id),
          name: user?.name,
          text: user?.title,
          picture: user?.avatar,
        };
  });
}
