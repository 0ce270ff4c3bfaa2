/*
 * Renders one contact as a link around an avatar, with a chat button beside it if the host allows
 * it. The link gets a complete address made by the router, while the button hands the user id to
 * `StartChat`, whose state marks it busy. The button has a `z-index` so that it stays clickable
 * above the link's area. The minimum height of 70px equals the `itemSize` in the contact list's
 * virtual viewport, so the two have to change together.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { Router, RouterLink } from '@angular/router';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { objectAddress } from '@app/core/util/object-address';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '../avatar/avatar.component';
import { StartChat } from '../start-chat';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** Somebody in a list of contacts: the row leads to the profile, its icon to a chat. */
@Component({
  selector: 'trelva-contact-list-item',
  imports: [AvatarComponent, MatIconButton, MatTooltip, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <a [routerLink]="profile()">
      <trelva-avatar
        isTitleTextStrong
        isTruncateText
        showText
        size="small"
        [isOutOfOffice]="!!contact().isOutOfOffice"
        [logoUrl]="contact().avatar?.tiny || contact().avatar?.url"
        [secondaryText]="contact().title"
        [titleText]="contact().screenName"
      />
    </a>
    @if (isChatEnabled()) {
      <button
        matIconButton
        type="button"
        [attr.aria-busy]="chat.isStarting() || null"
        [attr.aria-label]="('start_a_chat' | translate) + ': ' + contact().screenName"
        [class.busy]="chat.isStarting()"
        [matTooltip]="'start_a_chat' | translate"
        (click)="chat.with(contact().userId)"
      >
        <trelva-svg-icon icon="chat-user--medium" />
      </button>
    }
  `,
  styles: `
    @use 'target';

    :host {
      position: relative;
      display: flex;
      align-items: center;
      gap: 8px;
      box-sizing: border-box;
      min-height: 70px;
      padding: 8px 16px;

      &:hover {
        background: var(--hover-ground);
      }
    }

    a {
      flex: 1;
      min-width: 0;
      color: inherit;
      text-decoration: none;

      @include target.whole-row;
    }

    button {
      z-index: 1;
      margin-inline-end: -8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactListItemComponent {
  /**
   * Parses the profile's address into a `UrlTree`. `RouterLink` takes a tree as the whole target,
   * whereas path commands are merged into the current address and would keep `header-side` open.
   */
  private readonly router = inject(Router);

  /**
   * Has to be set before the first rendering: reading a required input without a value throws.
   */
  readonly contact = input.required<UserProfileDTO>();
  /**
   * The transform lets a bare `isChatEnabled` attribute count as true.
   */
  readonly isChatEnabled = input(false, { transform: booleanAttribute });

  /**
   * Every row creates its own instance. `isStarting` drives both the `busy` class and `aria-busy`,
   * which is removed rather than set to false when idle.
   */
  protected readonly chat = new StartChat();
  /** The whole address: a list of contacts that is open beside the page closes. */
  protected readonly profile = computed(() =>
    this.router.parseUrl(objectAddress('person', this.contact().userId)),
  );
}
