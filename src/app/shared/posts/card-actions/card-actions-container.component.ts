/*
 * Takes the state of a post as flags and reports presses as events, with no state of its own. The
 * inputs can't be written from here, so a flag changes only when the parent passes a new value
 * after handling an event.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** What a reader does with a post. The card around it sends the requests. */
@Component({
  selector: 'trelva-card-actions-container',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  templateUrl: './card-actions-container.component.html',
  styleUrl: './card-actions-container.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardActionsContainerComponent {
  /**
   * With this transform the bare attribute counts as true and the text "false" as false, as for
   * the other flags.
   */
  readonly isLiked = input(false, { transform: booleanAttribute });
  readonly isFollowing = input(false, { transform: booleanAttribute });
  /** The post asks this reader for a confirmation. */
  readonly isMarkAsReadEnable = input(false, { transform: booleanAttribute });
  readonly isMarkedAsRead = input(false, { transform: booleanAttribute });
  readonly isFollowDisabled = input(false, { transform: booleanAttribute });
  readonly isCommentsDisabled = input(false, { transform: booleanAttribute });

  /**
   * The events carry no value: the parent has to know which post is meant and whether it was liked
   * before.
   */
  readonly like = output();
  readonly follow = output();
  readonly comment = output();
  readonly read = output();
}
