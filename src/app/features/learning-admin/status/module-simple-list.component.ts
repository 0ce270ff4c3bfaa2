/*
 * Shows modules through the list made for contents, by giving them the property names it expects.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SelectedModule } from './batch-status';
import { LearnersContentListComponent } from './learners-content-list.component';

/** The modules that a batch change is about. */
@Component({
  selector: 'trelva-module-simple-list',
  imports: [LearnersContentListComponent],
  template: '<trelva-learners-content-list [learningContents]="rows()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleSimpleListComponent {
  readonly modules = input.required<readonly SelectedModule[]>();

  /**
   * A module with the code "M-1" gets the externalId "M-1"; without a code only its title shows.
   */
  protected readonly rows = computed(() =>
    this.modules().map(module => ({ ...module, externalId: module.code })),
  );
}
