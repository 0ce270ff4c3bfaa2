/*
 * Connects a filter menu to the parent's audience form. The source decides which audience types
 * the menu offers and which search it uses. A choice or a reset is written to the form first and
 * then announced, so a listener already reads the new audience. The form is the one place where
 * the audience is kept.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { AudienceSearchService } from './audience-search.service';
import { FilterMenuComponent } from './filter-menu/filter-menu.component';
import { FilterOption } from './filter-menu/filter-option';
import { AudienceType, ReportSourceType, ShareTargetFilterForm } from './share-target-filter';

/** Chooses whom a report is about. It offers only what this user and this company may report on. */
@Component({
  selector: 'trelva-reports-share-target-filter',
  imports: [FilterMenuComponent, TranslatePipe],
  template: `
    @if (audience(); as audience) {
      <trelva-filter-menu
        [label]="'target_audience' | translate"
        [choice]="audience.type === 'ALL' ? (audience.name | translate) : audience.name"
        [filterTypes]="filterTypes()"
        [placeholder]="placeholder"
        [search]="search()"
        (chosen)="itemOnClicked($event)"
        (cleared)="filterOnReset()"
      />
    }
  `,
  styles: ':host { display: block; min-width: 0; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsShareTargetFilterComponent {
  private readonly audiences = inject(AudienceSearchService);

  readonly sourceType = input.required<ReportSourceType>();
  /** The module, course or content. */
  readonly sourceId = input<number>();
  /**
   * Changes that the parent makes to this form itself do not fire the event below.
   */
  readonly parentForm = input.required<ShareTargetFilterForm>();

  /** After every choice and every reset. */
  readonly resetSubFilter = output();

  protected readonly placeholder = { TEAM: 'search_and_select_a_team', USER: 'search_and_select_a_user' };
  /**
   * Engagement reports offer teams alone.
   */
  protected readonly filterTypes = computed((): AudienceType[] =>
    this.sourceType() === 'ENGAGEMENT' ? ['TEAM'] : ['TEAM', 'USER'],
  );
  protected readonly audience = controlSignal(this.parentForm, form => form.getRawValue());
  /**
   * A change of source type or id gives the menu a new search.
   */
  protected readonly search = computed(() => this.audiences.optionsOf(this.sourceType(), this.sourceId()));

  /**
   * Picks out three fields because setValue throws on a key that has no control, and an option may
   * carry more.
   */
  protected itemOnClicked({ type, id, name }: FilterOption<AudienceType>): void {
    this.parentForm().setValue({ type, id, name });
    this.resetSubFilter.emit();
  }

  protected filterOnReset(): void {
    // Restores the controls' defaults, not the audience the form may have been opened with: type
    // "ALL", id null and the name given for everybody.
    this.parentForm().reset();
    this.resetSubFilter.emit();
  }
}
