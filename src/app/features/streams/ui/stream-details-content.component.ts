import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { StreamDTO } from '@app/api/model/stream-dto';
import { TextKey } from '@app/core/language/text-key';
import { ContentShareLinkComponent } from '@app/shared/layout/content-share-link.component';
import { CardHeaderComponent } from '@app/shared/posts/card-header/card-header.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DISCOVER_TAB } from '../data/category-tab';

/** What a stream is about and who keeps it, with the button to follow or to leave it. */
@Component({
  selector: 'trelva-stream-details-content',
  imports: [
    AsyncPipe,
    CardHeaderComponent,
    ContentShareLinkComponent,
    MatButton,
    NgxDatePipe,
    ReadMoreComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './stream-details-content.component.html',
  styleUrl: './stream-details-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamDetailsContentComponent {
  readonly stream = input.required<StreamDTO>();
  /** Stands before the day of its creation. */
  readonly subTitle = input<TextKey>('stream_created');
  readonly allowSubscribe = input(true);
  /** The way to the stream's page, for where it stands in a list. */
  readonly detailsLink = input<string>();

  readonly subscribe = output();
  readonly unsubscribe = output();

  protected readonly sharedPath = computed(
    () => `${DISCOVER_TAB.address}/parent/details/${this.stream().id}`,
  );
}
