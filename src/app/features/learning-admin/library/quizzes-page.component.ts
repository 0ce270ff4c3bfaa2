import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type } from '@angular/core';
import { routeData } from '@app/shared/layout/route-data';

/** Where quizzes, scenario videos and external contents are written. The editor reads the address itself. */
@Component({
  selector: 'trelva-quizzes-page',
  imports: [NgComponentOutlet],
  template: '<ng-container [ngComponentOutlet]="editor()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizzesPageComponent {
  /** Its route brings it, so that this area loads no editor with it. */
  protected readonly editor = routeData<Type<unknown>>('editor');
}
