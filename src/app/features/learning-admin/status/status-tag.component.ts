/*
 * Turns the status of a content or module into a coloured, translated tag. The table decides both
 * text and colour, and a status that isn't in it leaves the element empty.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ContentStatus } from '@app/api/model/app-public-dto';
import { ModuleStatus } from '@app/api/model/learning-module-dto';
import { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@ngx-translate/core';

type Status = ContentStatus | ModuleStatus;

/**
 * Partial, so that a status may be missing. Modules share the published and unpublished looks:
 * ACTIVE looks like PLAY, INACTIVE like CANCELLED. An empty colour keeps the plain tag.
 */
const TAGS: Partial<Record<Status, { text: TextKey; colour: string }>> = {
  DRAFT: { text: 'draft', colour: '' },
  SCHEDULED: { text: 'scheduled', colour: 'brand' },
  PLAY: { text: 'published', colour: 'success' },
  CANCELLED: { text: 'unpublished', colour: 'warning' },
  ACTIVE: { text: 'published', colour: 'success' },
  INACTIVE: { text: 'unpublished', colour: 'warning' },
};

/** Where a content or a module stands; nothing for a status that administrators don't set. */
@Component({
  selector: 'trelva-status-tag',
  imports: [TranslatePipe],
  template: `
    @if (tag(); as tag) {
      <span class="tag" [class]="tag.colour">{{ tag.text | translate }}</span>
    }
  `,
  styles: `
    :host {
      flex: none;
      white-space: nowrap;
    }

    // A row that is pointed at or ticked would shine through, and take the text its contrast.
    .tag {
      background: color-mix(in srgb, currentcolor 10%, var(--mat-sys-surface));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusTagComponent {
  readonly status = input.required<Status>();

  protected readonly tag = computed(() => TAGS[this.status()]);
}
