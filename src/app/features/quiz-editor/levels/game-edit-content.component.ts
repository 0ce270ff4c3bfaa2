/*
 * Shows the levels of a content and lets the author go on once each has an item. The levels
 * themselves live in the shared `LevelsService`; this component holds how many of them are drawn
 * and whether titles are being saved. Submitting saves the titles that are still open in the level
 * components, and the wizard moves on when all of them succeed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ContentStatus } from '@app/api/model/app-public-dto';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { GamesEditButtonsComponent } from '../wizard/games-edit-buttons.component';
import { Saving } from '../wizard/saving';
import { LevelComponent } from './level.component';
import { LevelsService } from './levels.service';

/** The content step of a quiz, test or lesson: its levels. */
@Component({
  selector: 'trelva-game-edit-content',
  imports: [
    FormControlErrorComponent,
    GamesEditButtonsComponent,
    LevelComponent,
    MatButton,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <form novalidate (submit)="saveContent($event)">
      <trelva-games-edit-buttons
        [isInvalid]="isIncomplete()"
        [isSaving]="saving.isRunning()"
        (wizardProgress)="wizardProgress.emit($event)"
      >
        @if (isPassMarkOutOfReach()) {
          <p class="hint-box warning" role="alert">{{ 'pass_mark_out_of_reach' | translate }}</p>
        }
      </trelva-games-edit-buttons>
      <div class="card">
        <div class="fields">
          <h2>{{ 'content' | translate }}</h2>
          <p class="hint-box">
            <trelva-svg-icon icon="info--small" />
            {{ (status() === 'DRAFT' ? 'content_level_required' : 'levels_only_in_draft') | translate }}
          </p>
        </div>
        @for (level of drawnLevels(); track level) {
          <trelva-level class="parted" [level]="level" [position]="$index + 1" [status]="status()" />
        }
        <div class="parted end">
          <button
            matButton="outlined"
            type="button"
            [disabled]="status() !== 'DRAFT' || !!service.duplicationInProgress()"
            (click)="createLevel()"
          >
            <trelva-svg-icon icon="add--small" />
            {{ 'create_level' | translate }}
          </button>
          @if (service.levelsFailed().length) {
            <trelva-form-control-error role="alert" [errorMessage]="'some_levels_item_error' | translate" />
          } @else if (isWithoutLevels()) {
            <span class="details">{{ 'no_levels_error' | translate }}</span>
          }
        </div>
      </div>
    </form>
  `,
  styleUrl: '../step.scss',
  styles: `
    .hint-box,
    .end {
      display: flex;
      align-items: center;
      gap: 8px 12px;
    }

    .end {
      flex-wrap: wrap;
    }
  `,
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameEditContentComponent {
  /**
   * The service isn't provided in root and this component doesn't provide it, so it has to come
   * from an injector further up, which decides who shares the list.
   */
  protected readonly service = inject(LevelsService);

  readonly gameId = input.required<number>();
  readonly status = input.required<ContentStatus>();
  readonly isPassMarkOutOfReach = input<boolean>();

  readonly wizardProgress = output<boolean>();

  protected readonly saving = new Saving();
  private readonly shownLevels = viewChildren(LevelComponent);

  /** Hundreds of rows at once would freeze the page, so the levels come one after the other. */
  private readonly drawnCount = signal(1);
  /**
   * With three levels the count climbs from 1 to 4 and rests there. A fourth level then falls
   * within the slice at once, and the count moves on to 5.
   */
  protected readonly drawnLevels = computed(() => this.service.levels().slice(0, this.drawnCount()));
  protected readonly isWithoutLevels = computed(() => !this.service.levels().length);
  /**
   * A content without levels needs its own check, because `isLevelsEmpty` looks for a level
   * without items and finds none in an empty list.
   */
  protected readonly isIncomplete = computed(() => this.isWithoutLevels() || this.service.isLevelsEmpty());

  constructor() {
    afterRenderEffect(onCleanup => {
      // One ahead, so that a level that is added shows at once.
      if (this.drawnCount() <= this.service.levels().length) {
        // The timeout gives the browser a chance to paint and to take input between two levels.
        // Changing the count runs this effect again, which draws the next one; the cleanup keeps a
        // rerun or a destroyed component from leaving a timer behind.
        const timer = setTimeout(() => this.drawnCount.update(count => count + 1));
        onCleanup(() => clearTimeout(timer));
      }
    });
  }

  /** Levels and items are saved already, but for a title that is still being typed. */
  isDirty(): boolean {
    // Looks at drawn levels, which is enough: a title can't be in editing before its component
    // exists.
    return this.shownLevels().some(level => level.title().isChanged());
  }

  protected createLevel(): void {
    // Adds nothing while another level is still empty; the service then fills `levelsFailed`, and
    // the template shows the error.
    this.service.createLevelTemplate(this.gameId());
  }

  protected async saveContent(event: Event): Promise<void> {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault();
    if (!this.isIncomplete() && (await this.saving.run(() => this.saveTitles()))) {
      this.wizardProgress.emit(true);
    }
  }

  /** The first title that can't be saved is shown, wherever it stands. */
  private async saveTitles(): Promise<boolean> {
    // The title components are collected before the wait, so that the places in `saved` still
    // match them afterwards.
    const titles = this.shownLevels().map(level => level.title());
    const saved = await Promise.all(titles.map(title => title.save()));
    // For `[true, false, false]` the second title gets the focus. If none failed, `indexOf` gives
    // -1, there is no such element, and nothing is focused.
    titles[saved.indexOf(false)]?.focus();
    return saved.every(Boolean);
  }
}
