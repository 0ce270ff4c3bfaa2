/*
 * Shows one review request as a link, with the other person's avatar, the file's title and a date.
 * Two things decide what appears: isMyRequest picks the person and the wording of the tag, and
 * submitTime picks between a rating and that tag. The link is relative to the current route, made
 * of the review's id and the request's id, and keeps the query parameters.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { CoachingRatingComponent } from './coaching-rating.component';

/** One reviewer's request in a list, named after the other person. */
@Component({
  selector: 'trelva-coaching-list-card',
  imports: [
    AsyncPipe,
    AvatarComponent,
    CoachingRatingComponent,
    MimeIconComponent,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let review = request().review;
    @let person = isMyRequest() ? request().reviewer : review.author;
    <a
      queryParamsHandling="preserve"
      [routerLink]="[review.id, request().id]"
      [attr.aria-current]="active() || null"
    >
      <trelva-avatar
        aria-hidden="true"
        size="medium"
        [isCursorPointer]="false"
        [logoUrl]="person.avatar?.tiny || person.avatar?.url"
        [titleText]="person.screenName"
      />
      <div class="text">
        <div class="line title">
          <trelva-mime-icon simpleLineIcon size="small" [mime]="review.media.mime" />
          <span class="ellipsis">{{ review.title }}</span>
        </div>
        <div class="line details">
          <span class="ellipsis">{{ person.screenName }}</span>
          <span class="date">· {{ request().submitTime || review.requestTime | ngxDate | async }}</span>
        </div>
        @if (request().submitTime) {
          <trelva-coaching-rating [rateGiven]="overallScore()" />
        } @else {
          <span class="tag" [class.brand]="!isMyRequest()">
            {{ (isMyRequest() ? 'waiting_for_review' : 'to_review') | translate }}
          </span>
        }
      </div>
      <trelva-svg-icon class="details" icon="next--small" />
    </a>
  `,
  styles: `
    :host {
      display: block;
    }

    a {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr) auto;
      align-items: center;
      gap: 12px;
      padding: 10px 8px;
      border-radius: 8px;
      color: inherit;

      &:hover {
        background: var(--mat-sys-background);
        text-decoration: none;
      }

      &[aria-current] {
        background: var(--mat-sys-primary-container);
      }
    }

    .text {
      display: grid;
      grid-template: auto auto 22px / minmax(0, 1fr);
      place-items: center start;
      gap: 2px;
    }

    .line {
      display: flex;
      align-items: center;
      gap: 4px;
      max-width: 100%;
    }

    .title {
      font: var(--mat-sys-title-small);
    }

    .date,
    trelva-mime-icon {
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingListCardComponent {
  /**
   * With a submitTime the card shows that time and the stars. Without one it falls back to the
   * review's requestTime and shows a tag for the open request.
   */
  readonly request = input.required<ReviewRatingDTO>();
  /**
   * True names the card after the reviewer and tags an open request as waiting. False names it
   * after the review's author and tags it as still to review, in the brand style.
   */
  readonly isMyRequest = input(true);
  /**
   * The template turns false into null, which removes aria-current altogether. The style matches
   * the mere presence of the attribute, so a value of "false" would highlight the card as well.
   */
  readonly active = input(false);

  /**
   * Takes the first score as the overall one, so it depends on the order of ratingScores: 4, 2, 5
   * shows 4, and an empty array shows 0.
   */
  protected readonly overallScore = computed(() => this.request().ratingScores[0]?.score ?? 0);
}
