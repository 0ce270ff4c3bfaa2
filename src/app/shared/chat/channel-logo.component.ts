/*
 * Turns a channel into a list of at most three pictures and draws one avatar for each. The length
 * of the list also goes to the host as `data-count`, by which the styles choose the layout: a
 * single avatar fills the box, two overlap from opposite corners, and three stand as two above and
 * one below.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { AvatarComponent } from '../people/avatar/avatar.component';

/** More than that would only cover each other. */
const MOST_AVATARS = 3;

/** A channel's logo, or else its members' pictures laid over one another. `--channel-logo` sets its size. */
@Component({
  selector: 'trelva-channel-logo',
  imports: [AvatarComponent],
  template: `
    @for (picture of pictures(); track $index) {
      <trelva-avatar
        [isCursorPointer]="false"
        [isOutOfOffice]="$count === 1 && !!picture.isOutOfOffice"
        [logoUrl]="picture.avatar?.tiny || picture.avatar?.url"
        size="small"
        [titleText]="picture.name"
      />
    }
  `,
  styles: `
    :host {
      --box: var(--channel-logo, 34px);

      position: relative;
      isolation: isolate;
      display: block;
      flex: none;
      width: var(--box);
      height: var(--box);
    }

    trelva-avatar {
      --avatar: var(--box);
      --letters: calc(var(--avatar) * 0.36);

      position: absolute;
    }

    :host([data-count='2']) trelva-avatar,
    :host([data-count='3']) trelva-avatar {
      border-radius: 50%;
      outline: 1.5px solid var(--mat-sys-surface);
    }

    :host([data-count='2']) trelva-avatar {
      --avatar: calc(var(--box) * 0.64);

      &:first-child {
        z-index: 1;
      }

      &:last-child {
        inset: auto 0 0 auto;
      }
    }

    :host([data-count='3']) trelva-avatar {
      --avatar: calc(var(--box) * 0.56);

      &:nth-child(2) {
        inset-inline-end: 0;
      }

      &:nth-child(3) {
        inset: auto auto 0 22%;
      }
    }
  `,
  host: { '[attr.data-count]': 'pictures().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChannelLogoComponent {
  /**
   * Unset and null both give an empty list, and so an empty box that keeps its size.
   */
  readonly channel = input<Pick<ChatChannelDTO, 'avatars' | 'channelName' | 'logo'> | null>();

  /**
   * A logo wins over the members and is wrapped as if it were one, but without `isOutOfOffice`, so
   * it carries no away mark. With four members and no logo, the first three are kept and
   * `data-count` is 3.
   */
  protected readonly pictures = computed((): NonNullable<ChatChannelDTO['avatars']> => {
    const { logo, channelName, avatars } = this.channel() ?? {};
    return logo ? [{ name: channelName ?? '', avatar: logo }] : (avatars ?? []).slice(0, MOST_AVATARS);
  });
}
