/*
 * Shows one event from the details its route has resolved, and offers the buttons to join it or to
 * watch its recording. The view values are computed from that one signal, so they follow when the
 * route resolves anew. Each action carries its own run function, and both end in openUrl, which
 * opens web addresses and answers anything else with an error notice.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleEventDetailsDTO } from '@app/api/model/learning-module-event-details-dto';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { isWebAddress } from '@app/core/util/is-web-address';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LearnersCardComponent } from '@app/shared/layout/learners-card/learners-card.component';
import { nearestRouteData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap } from 'rxjs';
import { LearnerHeaderComponent } from '../../ui/learner-header.component';
import { LearningContactComponent } from '../../ui/learning-contact.component';
import { EventTimeComponent } from '../ui/event-time.component';

@Component({
  selector: 'trelva-event-details-page',
  imports: [
    AsyncClickDirective,
    EventTimeComponent,
    LearnerHeaderComponent,
    LearnersCardComponent,
    LearningContactComponent,
    MatButton,
    ReadMoreComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './event-details-page.component.html',
  styleUrl: './event-details-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventDetailsPageComponent {
  private readonly api = inject(LearningApiService);
  private readonly browser = inject(ShellPluginsService).getBrowser();
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly event = nearestRouteData<LearningModuleEventDetailsDTO>('details');
  /**
   * Find returns the link if it passes the check and undefined if it doesn't, so a link of another
   * kind counts as no link.
   */
  protected readonly venueLink = computed(() => [this.event().venueLink].find(isWebAddress));
  /** A description comes as plain text or as HTML. */
  protected readonly isRichText = computed(() => /<\/[a-z]+>|<br\b/i.test(this.event().description ?? ''));

  /** The main one last: after the event that is its recording. */
  protected readonly actions = computed(() => {
    // Reads join and viewRecording although they are declared further down. This works because a
    // computed runs at its first read, when all fields have been set.
    const { ended, recordings } = this.event();
    const join = { text: 'join_now', run: this.join, isMain: !ended };
    const viewRecording = { text: 'view_recording', run: this.viewRecording, isMain: ended };
    // Joining is offered even after the end; the recording needs at least one entry.
    const offered = recordings?.length ? [join, viewRecording] : [join];
    // False sorts as 0 and true as 1. With a recording, ended = false gives view_recording,
    // join_now, and ended = true gives join_now, view_recording.
    return offered.sort((a, b) => Number(a.isMain) - Number(b.isMain));
  });

  /**
   * An address that came with the event is used as it is; without one the server is asked at the
   * click, not when the page loads. An arrow function in a field, so that this survives being
   * passed on as run.
   */
  private readonly join = () => {
    const { id, conferenceUrl } = this.event();
    const address = conferenceUrl
      ? of(conferenceUrl)
      : this.api.getVideoChatUrlUsingGET(id, 'body', false, { httpHeaderAccept: 'text/plain' });
    // If the request fails, openUrl is skipped and the error goes to the subscriber.
    return address.pipe(switchMap(url => this.openUrl(url)));
  };

  /**
   * Takes the first recording; the others are not offered. A missing address is passed on as
   * undefined and ends in the notice.
   */
  private readonly viewRecording = () => this.openUrl(this.event().recordings?.[0]?.recordingUrl);

  /**
   * Addresses come from the event or the server, so the check stands here, in front of the one
   * call that opens them.
   */
  private async openUrl(url: string | undefined): Promise<void> {
    if (isWebAddress(url)) {
      await this.browser.open({ url });
    } else {
      this.notices.error('server_error');
    }
  }
}
