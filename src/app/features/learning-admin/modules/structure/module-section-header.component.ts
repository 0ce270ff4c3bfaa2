/*
 * Works out what the header row of one section shows: whether a real section stands behind it, and
 * which status counts are worth a tag. It changes nothing itself, but passes opening, editing and
 * deleting on as events.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ALL_CONTENT, LearningCount } from './sections';

/** In the colours of the contents' status tags. */
const COUNTERS = [
  { field: 'publishedCount', text: 'published', colour: 'success' },
  { field: 'scheduledCount', text: 'scheduled', colour: 'brand' },
  { field: 'unpublishedCount', text: 'unpublished', colour: 'warning' },
  { field: 'draftedCount', text: 'draft', colour: '' },
] as const;

/** The row that opens and closes a section. What stands inside it comes before the title. */
@Component({
  selector: 'trelva-module-section-header',
  imports: [AsyncPipe, MatIconButton, MatTooltip, NgxDatePipe, SvgIconComponent, TranslatePipe],
  templateUrl: './module-section-header.component.html',
  styleUrl: './module-section-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleSectionHeaderComponent {
  readonly section = input.required<LearningSectionDTO>();
  readonly name = input.required<string>();
  readonly counts = input.required<LearningCount>();
  readonly isOpen = input(false);
  readonly isDisabled = input(false);

  readonly toggled = output();
  readonly edit = output();
  readonly delete = output();

  /**
   * False for ALL_CONTENT, the entry listed when a module has no sections, as there is no section
   * behind it to edit or delete.
   */
  protected readonly isReal = computed(() => this.section().id !== ALL_CONTENT.id);
  /**
   * A count of zero and a missing one are both dropped, and the order of COUNTERS is kept: {
   * draftedCount: 2, publishedCount: 3, scheduledCount: 0 } gives published 3, then draft 2. An
   * empty object gives no counters.
   */
  protected readonly counters = computed(() =>
    COUNTERS.map(counter => ({ ...counter, count: this.counts()[counter.field] })).filter(
      ({ count }) => count,
    ),
  );
}
