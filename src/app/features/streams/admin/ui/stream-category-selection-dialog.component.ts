/*
 * Lets the user tick leaf categories in a tree and closes with the resulting list. The tree calls
 * back into the `box` template for each row, which draws a checkbox for leaves and nothing for
 * branches. The ticks live in `selection`, outside the tree, so they outlast the closing of a
 * branch. Cancelling closes the dialog without handing over the selection.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CategoryTreeComponent } from './category-tree.component';

interface CategorySelectionData {
  categoriesHierarchy: readonly StreamCategoryDTO[];
  selectedCategories: StreamCategoryDTO[];
}

/** Chooses the categories of a stream. Only those without sub-categories hold streams. */
@Component({
  selector: 'trelva-stream-category-selection-dialog',
  imports: [
    CategoryTreeComponent,
    DialogTitleComponent,
    MatButton,
    MatCheckbox,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="game_select_categories" />
    <mat-dialog-content>
      <trelva-category-tree [categories]="data.categoriesHierarchy" [choice]="box" />
      <ng-template #box let-category let-isLeaf="isLeaf">
        @if (isLeaf) {
          <mat-checkbox [checked]="isSelected(category)" (change)="select(category, $event.checked)">{{
            category.title
          }}</mat-checkbox>
        }
      </ng-template>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button matButton="filled" (click)="close(selection())">{{ 'select' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: 'mat-checkbox { margin-inline-start: -11px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamCategorySelectionDialogComponent extends BaseDialog<
  CategorySelectionData,
  StreamCategoryDTO[]
> {
  /**
   * Starts as the very array that the opener passed in. `select` therefore replaces the array and
   * does not change it in place, or a cancelled dialog would still have altered the opener's list.
   */
  protected readonly selection = signal(this.data.selectedCategories);

  protected isSelected({ categoryId }: StreamCategoryDTO): boolean {
    // Compares ids, since the chosen categories need not be the same objects as those in the tree.
    return this.selection().some(one => one.categoryId === categoryId);
  }

  protected select(category: StreamCategoryDTO, isSelected: boolean): void {
    // Taking the category out first keeps it from appearing twice. From ids [3, 5], ticking 8
    // gives [3, 5, 8], and unticking 3 then gives [5, 8].
    const others = this.selection().filter(({ categoryId }) => categoryId !== category.categoryId);
    this.selection.set(isSelected ? [...others, category] : others);
  }
}
