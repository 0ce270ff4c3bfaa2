/*
 * Draws one level as a row button with a title, an optional points line and a file count. The
 * component keeps no state of its own: what it shows comes from its inputs, and a click goes out
 * through its one output without a payload, so the parent has to know which level the row stands
 * for.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';

/** A level in the list of played levels. */
@Component({
  selector: 'trelva-quiz-level-played-card',
  imports: [SvgIconComponent, TranslateMsgfmtDirective, TranslatePipe],
  template: `
    <button type="button" (click)="open.emit()">
      <span class="text">
        <span class="title ellipsis">{{ title() }}</span>
        @if (points() !== undefined) {
          <span class="details"
            >{{ 'advanced_points_label' | translate }}{{ ':' | translate }} {{ points() }}</span
          >
        }
      </span>
      <span class="tag" trelvaTranslateMsgfmt [translateParams]="{ count: filesCount() ?? 0 }"
        >files_count</span
      >
      <trelva-svg-icon icon="view--medium" />
    </button>
  `,
  styles: `
    @use '../ui/row-button';

    button {
      @include row-button.framed;

      padding: 12px 16px;
    }

    .text {
      display: grid;
      flex: 1;
    }

    .title {
      font: var(--mat-sys-title-small);
    }

    trelva-svg-icon {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizLevelPlayedCardComponent {
  readonly title = input('');
  /**
   * Undefined hides the points line, while 0 points still show as 0.
   */
  readonly points = input<number>();
  /**
   * A count that isn't set is shown as 0.
   */
  readonly filesCount = input<number>();

  readonly open = output();
}
