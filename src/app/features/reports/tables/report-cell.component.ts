/*
 * Turns one `ReportCell`, which is plain data, into what stands in a table cell. The `as` field
 * picks the branch, and each branch reads the fields that belong to its kind, so columns can
 * describe their cells without templates of their own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PopoverViewDirective } from '@app/shared/dialogs/popover-view/popover-view.directive';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { RatePipe } from '../percent';
import { RateBarComponent, ScoreComponent } from './rate-views';
import { ReportCell } from './report-column';

@Component({
  selector: 'trelva-report-cell',
  imports: [
    AvatarComponent,
    PopoverViewDirective,
    RateBarComponent,
    RatePipe,
    RouterLink,
    ScoreComponent,
    TranslatePipe,
    UserInfoCardComponent,
  ],
  template: `
    @let shown = cell();
    @switch (shown.as) {
      @case ('text') {
        {{ shown.text }}
      }
      @case ('label') {
        {{ shown.key ?? '' | translate }}
      }
      @case ('link') {
        <a [routerLink]="shown.address">{{ shown.text }}</a>
      }
      @case ('user') {
        <trelva-avatar
          showText
          size="small"
          trelvaPopoverView
          [isCursorPointer]="false"
          [logoUrl]="shown.user.avatar?.tiny ?? shown.user.avatar?.url"
          [popoverTrigger]="card"
          [titleText]="shown.user.screenName"
        />
        <ng-template #card><trelva-user-info-card [userProfile]="shown.user" /></ng-template>
      }
      @case ('tag') {
        <span class="tag" [class]="shown.tone">{{ shown.key | translate }}</span>
      }
      @case ('rate') {
        {{ shown.rate | rate }}
      }
      @case ('bar') {
        <trelva-rate-bar [rate]="shown.rate" />
      }
      @case ('score') {
        <trelva-score [rate]="shown.rate" />
      }
    }
  `,
  styles: `
    trelva-avatar {
      width: fit-content;
    }

    .tag {
      overflow-wrap: normal;

      &::first-letter {
        text-transform: uppercase;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportCellComponent {
  /**
   * Made by the `cell` function of a `ReportColumn` from one row.
   */
  readonly cell = input.required<ReportCell>();
}
