import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, linkedSignal } from '@angular/core';
import { LearningSectionDTO } from '@app/api/model/learning-section-dto';
import {
  ExpansionPanelComponent,
  ExpansionPanelHeaderComponent,
} from '@app/shared/layout/expansion-panel/expansion-panel.component';
import { idInAddress, nearestRouteData, queryParameter } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { StatusIconComponent } from '../../ui/status-icon.component';
import { sectionToOpen } from '../data/schedule';
import { ModuleContentListComponent } from '../ui/module-content-list.component';

/** A module's sections, which open onto their contents. */
@Component({
  selector: 'trelva-module-content',
  imports: [
    AsyncPipe,
    ExpansionPanelComponent,
    ExpansionPanelHeaderComponent,
    ModuleContentListComponent,
    NgxDatePipe,
    StatusIconComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './module-content.component.html',
  styleUrl: './module-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleContentComponent {
  private readonly wantedId = queryParameter('sectionId');

  protected readonly moduleId = idInAddress('moduleId');
  protected readonly sections = nearestRouteData<LearningSectionDTO[]>('sections');
  protected readonly openIds = linkedSignal(() => [
    sectionToOpen(this.sections(), Number.parseInt(this.wantedId(), 10)),
  ]);

  protected setOpen(id: number, isOpen: boolean): void {
    this.openIds.update(ids => (isOpen ? [...ids, id] : ids.filter(other => other !== id)));
  }
}
