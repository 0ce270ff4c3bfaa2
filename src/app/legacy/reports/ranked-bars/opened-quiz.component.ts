import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ExportFormat } from '../common/export-file';
import { ReportStateComponent } from '../common/report-state.component';
import { ReportsExportBarComponent } from '../common/reports-export-bar.component';
import { OpenedQuiz, quizTitle } from './quiz-ranking';

/** Paragraphs and lines stay apart by a blank. */
function withoutMarkup(html = ''): string {
  const spaced = html.replace(/<\/(p|li|div|h\d)>|<br/gi, ' $&');
  return new DOMParser().parseFromString(spaced, 'text/html').body.textContent.trim();
}

/** The card of the opened quiz, with the way through its levels. Its content shows the level's questions. */
@Component({
  selector: 'trelva-opened-quiz',
  imports: [MatIconButton, ReportStateComponent, ReportsExportBarComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './opened-quiz.component.html',
  styleUrl: './opened-quiz.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenedQuizComponent {
  readonly quiz = input.required<OpenedQuiz>();
  readonly exportQuiz = input.required<(format: ExportFormat) => Promise<void>>();

  protected readonly quizTitle = quizTitle;
  protected readonly description = computed(() => withoutMarkup(this.quiz().record.value()?.description));
  protected readonly isFirst = computed(() => this.quiz().levelIx() === 0);
  protected readonly isLast = computed(() => this.quiz().levelIx() === this.quiz().levels().length - 1);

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
    this.quiz().levelIx.update(index => (this.isFirst() ? index : index - 1));
  }

  protected nextLevel(): void {
    this.quiz().levelIx.update(index => (this.isLast() ? index : index + 1));
  }
}
