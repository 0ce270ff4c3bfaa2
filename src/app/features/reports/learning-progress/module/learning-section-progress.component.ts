/*
 * Shows sections and their contents as panels and tells the parent which title was clicked. It
 * keeps no choice of its own: the current part comes in as an input, a click just emits the wanted
 * one, and isChosen gives a new answer once the parent has passed that part back in. Sections and
 * contents are emitted in the same shape, told apart by type.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentProgressDTO, SectionProgressDTO } from '@app/api/model/module-progress-details-dto';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { RatePipe } from '../../percent';
import { RateBarComponent } from '../../tables/rate-views';
import { ReportPanelComponent } from '../../tables/report-panel.component';
import { ContentLabelPipe } from './content-label.pipe';
import { SectionContentFilter } from './section-content-filter';

/** The contents of a module without sections stand in a panel without an id. */
export type SectionPanel = Omit<SectionProgressDTO, 'sectionId'> & { sectionId?: number };

/** A panel for each section, with the progress of its contents. Titles narrow the report. */
@Component({
  selector: 'trelva-learning-section-progress',
  imports: [
    ContentLabelPipe,
    MatTooltip,
    ProgressSpinnerComponent,
    RateBarComponent,
    RatePipe,
    ReportPanelComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './learning-section-progress.component.html',
  styleUrl: './learning-section-progress.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningSectionProgressComponent {
  readonly sections = input.required<SectionPanel[]>();
  readonly part = input.required<SectionContentFilter>();

  readonly chosen = output<SectionContentFilter>();

  /**
   * The type must match as well, since the ids of sections and contents may coincide: while
   * content 4 is chosen, section 4 is not.
   */
  protected isChosen(sectionId: number): boolean {
    return this.part().type === 'SECTION' && this.part().id === sectionId;
  }

  /**
   * The id must be a number, so a panel without a sectionId can't be chosen as a section.
   */
  protected chooseSection(id: number, name: string, click: Event): void {
    click.stopPropagation(); // It would open the panel.
    this.chosen.emit({ type: 'SECTION', id, name });
  }

  protected chooseContent({ learningContentId: id, learningContentTitle: name }: ContentProgressDTO): void {
    this.chosen.emit({ type: 'CONTENT', id, name });
  }
}
