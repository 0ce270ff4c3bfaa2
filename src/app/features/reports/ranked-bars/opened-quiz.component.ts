import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TablePaginationButtonComponent } from '@app/shared/lists/table-pagination-button.component';
import { ExportFormat } from '../export/export-file';
import { ReportStateComponent } from '../common/report-state.component';
import { ReportsExportBarComponent } from '../export/reports-export-bar.component';
import { OpenedQuiz, quizTitle } from './quiz-ranking';

/** Paragraphs and lines stay apart by a blank. */
function withoutMarkup(html = ''): string {
  const spaced = html.replace(/<\/(p|li|div|h\d)>|<br/gi, ' $&');
  return new DOMParser().parseFromString(spaced, 'text/html').body.textContent.trim();
}

/** The card of the opened quiz, with the way through its levels. Its content shows the level's questions. */
@Component({
  selector: 'trelva-opened-quiz',
  imports: [ReportStateComponent, ReportsExportBarComponent, TablePaginationButtonComponent, TranslatePipe],
  templateUrl: './opened-quiz.component.html',
  styleUrl: './opened-quiz.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenedQuizComponent {
  readonly quiz = input.required<OpenedQuiz>();
  readonly exportQuiz = input.required<(format: ExportFormat) => Promise<void>>();

  protected readonly quizTitle = quizTitle;
  protected readonly description = computed(() => withoutMarkup(this.quiz().record.value()?.description));

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Below ten bars it is out of sight, and a click on a title would seem to do nothing.
    afterRenderEffect(() => {
      this.quiz().record.value();
      if (this.quiz().chosen()) {
        host.scrollIntoView({ block: 'nearest' });
      }
    });
  }

  protected prevLevel(): void {
    this.quiz().levelIx.update(index => index - 1);
  }

  protected nextLevel(): void {
    this.quiz().levelIx.update(index => index + 1);
  }
}
