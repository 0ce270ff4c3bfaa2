/*
 * Searches for contents that can be linked and emits the one the user picks. The typed text
 * becomes a settled filter, which is the query of a paged list, and the pages come from the
 * learning API for the given module and section. Opening the list loads the hits anew. A choice
 * empties the field, removes the hit and goes out as an event; linking it is up to the listener.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatInputModule } from '@angular/material/input';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { formControl } from '@app/shared/forms/field/form-control';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AnsweredTextDirective } from '@app/shared/pickers/answered-text.directive';
import { AutocompletePositionDirective } from '@app/shared/pickers/autocomplete-position.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { codedTitle } from '../../status/batch-status';

/** The field under a list of contents that finds another one to link. */
@Component({
  selector: 'trelva-module-search-content',
  imports: [
    AnsweredTextDirective,
    AutocompletePositionDirective,
    MatAutocompleteModule,
    MatInputModule,
    OutdatedDirective,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @let label = 'search_and_select_a_content_to_link' | translate;
    <mat-form-field class="quiet">
      <trelva-svg-icon matPrefix icon="link--small" />
      <!-- Read-only while it waits: a disabled field would lose the keyboard's place. -->
      <input
        #trigger="matAutocompleteTrigger"
        matInput
        trelvaAutocompletePosition
        [autocompleteTrigger]="trigger"
        [matAutocomplete]="list"
        [trelvaAnsweredText]="filter()"
        [formControl]="text"
        [readonly]="isLoading()"
        [placeholder]="label"
        [attr.aria-label]="label"
      />
    </mat-form-field>
    <!-- What can be linked changes with every link, in any section. -->
    <mat-autocomplete
      #list="matAutocomplete"
      hideSingleSelectionIndicator
      [aria-label]="label"
      (opened)="hits.reload()"
      (optionSelected)="choose($event.option.value)"
    >
      @for (hit of hits.items(); track hit.appId) {
        <mat-option [disabled]="hits.isOutdated()" [trelvaOutdated]="hits.isOutdated()" [value]="hit.appId">
          @if (hit.isBonusContent) {
            <span class="tag brand">{{ 'bonus' | translate }}</span>
          }
          {{ codedTitle(hit.externalId, hit.title) }}
        </mat-option>
      } @empty {
        <mat-option disabled>{{
          (hits.hasFailed() ? 'loading_failed' : hits.isEmpty() ? 'no_contents_found' : 'loading') | translate
        }}</mat-option>
      }
    </mat-autocomplete>
  `,
  styles: '[matPrefix] { box-sizing: content-box; padding-inline: 14px 4px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleSearchContentComponent {
  private readonly learningApi = inject(LearningApiService);

  readonly moduleId = input.required<number>();
  /**
   * May stay undefined, and the search then carries no section id.
   */
  readonly sectionId = input<number>();
  readonly isLoading = input(false);

  /**
   * Carries the hit's appId, the same value that identifies it in the list and serves as the
   * option's value.
   */
  readonly selectedContent = output<number>();

  protected readonly codedTitle = codedTitle;
  protected readonly text = formControl('');
  /**
   * The query and the field's answered-text directive read this one signal, so both refer to the
   * same text.
   */
  protected readonly filter = settledValue(this.text);
  protected readonly hits = new PagedList({
    query: this.filter,
    // Only the filter is the query. Module and section are read from the inputs when a page is
    // requested, so each request names the current ones.
    load: (page, filter) =>
      this.learningApi.named.searchSimpleLearningContentsUsingGET({
        ...{ filter, moduleId: this.moduleId(), sectionId: this.sectionId() },
        ...{ page, pageSize: APP_CONSTANTS.pageSize },
      }),
    // Hits are told apart by appId, as in the template's track expression and in choose.
    key: hit => hit.appId,
  });

  protected choose(appId: number): void {
    // The autocomplete has just written the option's value, a bare appId, into the field. Emptying
    // it removes that number and lets the next search start without text.
    this.text.setValue('');
    // Taken out at once, so the hit isn't offered again while the listener's request is under way:
    // choosing 12 from 11, 12 and 13 leaves 11 and 13. The reload on the next opening asks the API
    // again, which brings the hit back if linking it failed.
    this.hits.edit(hits => hits.filter(hit => hit.appId !== appId));
    this.selectedContent.emit(appId);
  }
}
