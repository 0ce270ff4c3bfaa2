import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TablePaginationButtonComponent } from '@app/shared/lists/table-pagination-button.component';

/** Where a page stands in a list that the server counts, and the way to its neighbours. */
@Component({
  selector: 'trelva-quiz-list-pager',
  imports: [TablePaginationButtonComponent, TranslatePipe],
  template: `
    @if (total()) {
      <span class="details" aria-live="polite">
        {{ (pageType() === 'user' ? 'users' : 'Quizzes №') | translate }}
        {{ 'first-last of total [indication of view position]' | translate: position() }}
      </span>
      <trelva-table-pagination-button
        class="compact"
        keepsFocus
        [isPreviousAllowed]="page() > 0"
        [isNextAllowed]="position().last < total()"
        (previousButtonPressed)="turned.emit(-1)"
        (nextButtonPressed)="turned.emit(1)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: 12px;

      &:empty {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizListPagerComponent {
  /** From 0. It is the caller's, so that it can stay as it was when the next page fails. */
  readonly page = input.required<number>();
  readonly pageSize = input.required<number>();
  readonly total = input.required<number>();
  readonly pageType = input<'quiz' | 'user'>('quiz');

  /** Back or on by one page. */
  readonly turned = output<1 | -1>();

  protected readonly position = computed(() => ({
    first: this.page() * this.pageSize() + 1,
    last: Math.min((this.page() + 1) * this.pageSize(), this.total()),
    total: this.total(),
  }));
}
