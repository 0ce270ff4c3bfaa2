import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type, viewChild } from '@angular/core';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { routeData } from '@app/shared/layout/route-data';

/** Where quizzes, scenario videos and external contents are written. The editor reads the address itself. */
@Component({
  selector: 'trelva-quizzes-page',
  imports: [NgComponentOutlet],
  template: '<ng-container [ngComponentOutlet]="editor()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizzesPageComponent implements PageWithForm {
  /** Its route brings it, so that this area loads no editor with it. */
  protected readonly editor = routeData<Type<PageWithForm>>('editor');
  private readonly outlet = viewChild.required<NgComponentOutlet<PageWithForm>>(NgComponentOutlet);

  isFormDirty(): boolean {
    return !!this.outlet().componentInstance?.isFormDirty();
  }
}
