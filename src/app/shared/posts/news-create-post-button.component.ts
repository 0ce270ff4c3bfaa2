/*
 * Renders a card-shaped link with the user's avatar and an inviting text; the whole card is one
 * anchor, so it works by keyboard and opens in a new tab like any link. It holds no state: all it
 * shows and its target come from the inputs.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { MediaDTO } from '@app/api/model/media-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';

/** Looks like the start of a post and leads to the page where it is written. */
@Component({
  selector: 'trelva-news-create-post-button',
  imports: [AvatarComponent, RouterLink, TranslatePipe],
  template: `
    <a class="card" [routerLink]="redirectToRoute()">
      <trelva-avatar [logoUrl]="avatar()?.tiny ?? avatar()?.url" [titleText]="screenName()" />
      <span class="reading">{{ 'create_a_post' | translate }}</span>
    </a>
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      gap: 12px;
      padding-block: 12px;
      color: var(--mat-sys-on-surface-variant);

      &:hover {
        border-color: var(--mat-sys-outline);
        text-decoration: none;
      }
    }

    trelva-avatar {
      --avatar: 40px;
      --letters: 0.875rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsCreatePostButtonComponent {
  /**
   * The tiny version is preferred, and the full `url` serves only where there is none.
   */
  readonly avatar = input<MediaDTO>();
  readonly screenName = input<string>();
  /**
   * Handed to `routerLink` as it is: either a path, or its segments, so that `['/groups', 7]`
   * leads to `/groups/7`.
   */
  readonly redirectToRoute = input<string | readonly (string | number)[]>([]);
}
