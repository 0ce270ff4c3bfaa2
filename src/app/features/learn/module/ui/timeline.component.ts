/*
 * Takes the items of a timeline in and hands an opened one back out. The markup is in a separate
 * template, and the class keeps no state of its own.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { EventTimeComponent } from '../../events/ui/event-time.component';
import { TimelineItem } from '../data/schedule';

/** A module's sections and events along a line. */
@Component({
  selector: 'trelva-timeline',
  imports: [AsyncPipe, EventTimeComponent, NgxDatePipe, SvgIconComponent, TranslatePipe],
  templateUrl: './timeline.component.html',
  styleUrl: './timeline.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimelineComponent {
  readonly timelines = input.required<readonly TimelineItem[]>();
  /**
   * Carries the whole item, which leaves it to the parent to decide what opening leads to.
   */
  readonly opened = output<TimelineItem>();
}
