/*
 * Shows a label, one removable chip per category and whatever content the parent projects below
 * them. The data flows one way: the parent passes the categories in, a click on a chip's button
 * sends that category out through `removed`, and the parent has to pass a new list for the chip to
 * go away.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatChipsModule } from '@angular/material/chips';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { TextKey } from '@app/core/language/text-key';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The categories that a form has chosen, above the button that chooses them, which is its content. */
@Component({
  selector: 'trelva-category-chips',
  imports: [MatChipsModule, SvgIconComponent, TranslatePipe],
  template: `
    <span class="field-label">{{ labelText() | translate }}</span>
    @if (categories().length) {
      <mat-chip-set>
        @for (category of categories(); track category.categoryId) {
          <mat-chip (removed)="removed.emit(category)">
            {{ category.title }}
            <button
              matChipRemove
              type="button"
              [attr.aria-label]="('remove' | translate) + ': ' + category.title"
            >
              <trelva-svg-icon icon="close--small" />
            </button>
          </mat-chip>
        }
      </mat-chip-set>
    }
    <ng-content />
  `,
  styles: ':host { display: block; } mat-chip-set { margin-block-end: 8px; }',
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryChipsComponent {
  readonly labelText = input.required<TextKey>();
  /**
   * Chips are tracked by `categoryId`, so the ids must be unique within the list. An empty list
   * leaves out the whole chip set, and its margin with it.
   */
  readonly categories = input.required<readonly StreamCategoryDTO[]>();

  readonly removed = output<StreamCategoryDTO>();
}
