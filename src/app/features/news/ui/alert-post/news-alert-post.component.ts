import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { NewsPermissions } from '../../data/news-permissions';

/** An emergency alert, in the feed or before the user until they have read it. */
@Component({
  selector: 'trelva-news-alert-post',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsAlertPostComponent {
  readonly alert = input.required<EmergencyAlertDTO>();
  readonly isAuthor = input(false);
  readonly userNewsPermissions = input<NewsPermissions>();
  readonly isGuestUser = input(false);
  /** The card waits in a dialog for the confirmation. */
  readonly isPending = input(false);
  readonly showPopover = input(true);

  /** The confirmation was sent, for the alert of this id. */
  readonly closeDialog = output<number>();
}
