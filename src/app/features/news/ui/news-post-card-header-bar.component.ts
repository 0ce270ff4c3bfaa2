/*
 * Shows one strip with an icon and a short text that depend on the post's type and flags. The pin
 * and the text are decided apart: being pinned takes the icon and puts its own words in front,
 * while `text` picks the translation key for the rest. A pinned news post that asks for
 * confirmation thus shows the pin icon, the pinned label and then the request to confirm.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PostType } from '../data/post-type';

/** The bar above a card that tells what is special about it. */
@Component({
  selector: 'trelva-news-post-card-header-bar',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @if (isPinned()) {
      <trelva-svg-icon icon="pinned--small" />
    } @else if (isMarkAsReadEnabled()) {
      <trelva-svg-icon icon="view--small" />
    }
    <span>
      @if (isPinned()) {
        {{ 'news_pinned' | translate }} ·
      }
      {{ text() | translate }}
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 8px var(--card-padding, 16px);
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-on-primary-container);
      font: var(--mat-sys-label-large);
    }

    @media (min-width: 1194px) {
      :host {
        padding-block: 10px;
      }
    }

    :host(.alert) {
      background: var(--mat-sys-error);
      color: var(--mat-sys-on-error);
    }
  `,
  host: { '[class.alert]': "postType() === 'ALERT'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostCardHeaderBarComponent {
  readonly postType = input.required<PostType>();
  readonly isPinned = input(false, { transform: booleanAttribute });
  readonly isTeamNews = input(false, { transform: booleanAttribute });
  /** The reader is asked to confirm. */
  readonly isMarkAsReadEnabled = input(false, { transform: booleanAttribute });

  /**
   * The flags count only for 'NEWS'; alerts and surveys return before they are read. There is no
   * default, so a further post type needs a case here or the result is undefined.
   */
  protected readonly text = computed(() => {
    switch (this.postType()) {
      case 'ALERT':
        return 'alert_header';
      case 'SURVEY':
        return 'Survey';
      case 'NEWS':
        // Confirmation outranks the origin: with both flags set, the text doesn't name the team.
        if (this.isMarkAsReadEnabled()) {
          return 'news_mark_as_read_confirm';
        }
        return this.isTeamNews() ? 'team_news' : 'enterprise_news';
    }
  });
}
