import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { TranslatePipe } from '@ngx-translate/core';

/** All that is written in a question. */
@Component({
  selector: 'trelva-item-4opt',
  imports: [TranslatePipe],
  template: `
    <dl>
      <div>
        <dt class="details">{{ 'question' | translate }}</dt>
        <dd>{{ item().question }}</dd>
      </div>
      <div>
        <dt class="details">{{ 'answers' | translate }}</dt>
        @for (answer of answers(); track $index) {
          <dd class="answer">
            @if (answer.isCorrect) {
              <span role="img" [attr.aria-label]="'item_4opt_correct_answer' | translate">✓</span>
            } @else {
              <span></span>
            }
            <span>{{ answer.text }}</span>
          </dd>
        }
      </div>
      @for (figure of figures; track figure) {
        <div class="figure">
          <dt class="details">{{ figure | translate }}</dt>
          <dd>{{ item()[figure] ?? 0 }}</dd>
        </div>
      }
      @if (item().explanationAfterSubmit; as explanation) {
        <div>
          <dt class="details">{{ 'explanation' | translate }}</dt>
          <dd>{{ explanation }}</dd>
        </div>
      }
    </dl>
  `,
  styleUrl: './item-summary.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Item4OptComponent {
  readonly item = input.required<ItemPublicDTO>();

  protected readonly figures = ['points', 'duration', 'bonus'] as const;
  protected readonly answers = computed(() => {
    const { itemType, options = [], caPos, corrects } = this.item();
    const isCorrect = (place: number) => (itemType === 'ITEM_4OPT_MC' ? corrects?.[place] : place === caPos);
    return options.map((text, place) => ({ text, isCorrect: isCorrect(place) })).filter(({ text }) => text);
  });
}
