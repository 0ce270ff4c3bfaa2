/*
 * Draws word counts as a cloud in an SVG and repeats them in a visually hidden table for screen
 * readers. `words` gives each count its size step and colour; from there the table takes them at
 * once, while `cloud` waits for `WordLayoutService` to find their places. The SVG is hidden from
 * assistive technology, so the words aren't read out twice.
 */
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { WordCount } from '@app/api/reporting/word-counts.operations';
import { parseColour } from '@app/core/theme/colour';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { ChartTableComponent } from '../chart/chart-table.component';
import { toCloudWords } from './cloud-words';
import { CLOUD_FONT_WEIGHT, CLOUD_HEIGHT, CLOUD_WIDTH, WordLayoutService } from './word-layout.service';

/** The more often a word was used, the larger it stands and the more it has of the company's colour. */
@Component({
  selector: 'trelva-word-cloud',
  imports: [ChartTableComponent, TranslatePipe],
  template: `
    @if (cloud.value(); as cloud) {
      <svg
        aria-hidden="true"
        text-anchor="middle"
        [attr.font-weight]="fontWeight"
        [attr.width]="cloud.width"
        [attr.height]="height"
        [attr.viewBox]="[-cloud.width / 2, -height / 2, cloud.width, height].join(' ')"
      >
        @for (word of cloud.words; track $index) {
          <text
            [attr.x]="word.x"
            [attr.y]="word.y"
            [attr.font-size]="word.size"
            [attr.fill]="word.color"
            [style.animation-delay.ms]="$index * 10"
            [textContent]="word.text"
          />
        }
      </svg>
    }
    <!-- Also the words that have found no room. -->
    <trelva-chart-table
      class="visually-hidden"
      [caption]="'Word Cloud' | translate"
      [labels]="table().words"
      [datasets]="[{ label: 'Count' | translate, data: table().counts }]"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 400px;
      text-align: center;
    }

    svg {
      max-width: 100%;
    }

    @media (prefers-reduced-motion: no-preference) {
      text {
        animation: appear 150ms backwards;
      }
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordCloudComponent {
  private readonly layout = inject(WordLayoutService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly counts = input.required<WordCount[]>();

  protected readonly height = CLOUD_HEIGHT;
  protected readonly fontWeight = CLOUD_FONT_WEIGHT;
  /**
   * A live object: each read gives the current style. It is no signal, though, so a changed colour
   * shows only when `counts` changes as well.
   */
  private readonly style = getComputedStyle(document.body);
  /**
   * Black stands in where the colour can't be parsed.
   */
  private readonly words = computed(() =>
    toCloudWords(this.counts(), parseColour(this.style.getPropertyValue('--base-color')) ?? [0, 0, 0]),
  );
  /**
   * Both lists come from `words` in the same order, so a label and its count share an index.
   */
  protected readonly table = computed(() => ({
    words: this.words().map(({ text }) => text),
    counts: this.words().map(({ weight }) => weight),
  }));
  protected readonly cloud = new LoadedRecord({
    query: this.words,
    load: async words => {
      // A host that has no width yet reports 0 and gets the full `CLOUD_WIDTH`, which is also the
      // upper limit. The width is measured once per load; if the page gets narrower later,
      // `max-width` shrinks the drawing.
      const width = Math.min(this.host.clientWidth || CLOUD_WIDTH, CLOUD_WIDTH);
      // The width travels with the words, because the `viewBox` has to match the one they were
      // arranged for. The origin is in the middle: at a width of 600, x runs from -300 to 300.
      return { width, words: await this.layout.arrange(words, width, this.style.fontFamily) };
    },
  });
}
