/*
 * Lists the contents of a section as buttons that lead to them. Rows come from `drawn`, which
 * takes `contents` in batches, so a long list doesn't hold up the page. 'DONE' and 'REPEAT' both
 * count as done; the open content keeps its ring even then, while the hidden text still says that
 * it is completed. A click replaces the address first, and on small screens asks the parent to
 * close the outline afterwards.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModuleOutlineEntry } from '@app/api/model/module-sidebar-dto';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { drawnInBatches } from '@app/shared/lists/drawn-in-batches';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { buildContentUrl } from '../data/content-url';

/** About a screen of them: the content beside a long outline doesn't wait for all of it. */
const FIRST_ROWS = 16;
/** A frame costs as much as a dozen rows. */
const ROWS_PER_FRAME = 48;

/** The contents of one section of the outline. */
@Component({
  selector: 'trelva-module-sidenav-content-list',
  imports: [AsyncPipe, DurationFormatPipe, SvgIconComponent, TranslatePipe],
  template: `
    <ul>
      @for (content of drawn(); track content.appId) {
        @let isCurrent = content.appId === contentId();
        @let isDone = content.playStatus === 'DONE' || content.playStatus === 'REPEAT';
        <li>
          <button type="button" [attr.aria-current]="isCurrent || null" (click)="navigate(content.appId)">
            @if (isDone && !isCurrent) {
              <trelva-svg-icon class="done" icon="completed-full--small" />
            } @else {
              <span class="ring"></span>
            }
            <span class="text">
              <span class="title">
                @if (content.isBonusContent) {
                  <span class="tag brand">{{ 'bonus' | translate }}</span>
                }
                {{ content.title }}
              </span>
              @if (content.durationInSeconds; as seconds) {
                <span class="details">
                  <trelva-svg-icon icon="duration--small" size="xsmall" />
                  {{ minutesOf(seconds) | durationFormat: false | async }}
                </span>
              }
              @if (isDone) {
                <span class="visually-hidden">{{ 'completed' | translate }}</span>
              }
            </span>
          </button>
        </li>
      }
    </ul>
  `,
  styleUrl: './module-sidenav-content-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleSidenavContentListComponent {
  private readonly history = inject(LearnersRouteHistoryService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isLarge = isLargeScreen();

  readonly moduleId = input.required<number>();
  /** The content that is open. */
  readonly contentId = input<number>();
  /**
   * `appId` is the track key of the rows, so it should be unique within one list; the same content
   * may still appear in another section's list.
   */
  readonly contents = input.required<readonly ModuleOutlineEntry[]>();

  /**
   * Emitted on small screens only, after the navigation to another content.
   */
  readonly closeSidenav = output();

  /**
   * The size of the later batches comes before that of the first one: 48 rows a frame, after 16 at
   * the start.
   */
  protected readonly drawn = drawnInBatches(this.contents, ROWS_PER_FRAME, FIRST_ROWS);

  /** Less than a minute would leave the clock without a text. */
  protected readonly minutesOf = (seconds: number) => Math.max(1, seconds / 60);

  protected async navigate(appId: number): Promise<void> {
    // A click on the open content neither navigates nor closes the outline.
    if (appId === this.contentId()) {
      return;
    }
    // Awaited, so the outline covers the page until the navigation is over.
    await this.history.replaceUrl(buildContentUrl(appId, this.moduleId()));
    // Both are checked after the wait, as either may have changed during it: the screen can grow,
    // and the navigation can remove this list, for example when its panel closes because the
    // chosen content belongs to another section. An output of a destroyed component throws when it
    // emits.
    if (!this.isLarge() && !this.destroyRef.destroyed) {
      this.closeSidenav.emit();
    }
  }
}
