/*
 * Lets the user pick one parent from the category tree and closes with that category and its id.
 * The `radio` template decides row by row: a category that contains streams or whose id is in
 * `ownBranch` gets plain text or, if it has children, just its expander. A picked radio writes to
 * `parent`, which in turn decides which radio is checked, and the select button builds the answer
 * from it.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatRadioButton } from '@angular/material/radio';
import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { branchOf } from '../category-tree';
import { CategoryTreeComponent } from './category-tree.component';

interface ParentSelectionData {
  categoriesHierarchy: readonly StreamCategoryDTO[];
  /**
   * Null when the edited category has no parent yet.
   */
  selectedParent: StreamCategoryDTO | null;
  /** The category that is being edited. */
  currentCategoryId?: number;
}

/**
 * Both fields describe the same choice. With no parent they are both null; with category 12 they
 * are 12 and the category object itself.
 */
export interface ParentChoice {
  parentId: number | null;
  parentCategory: StreamCategoryDTO | null;
}

/** Chooses the category above another: none that holds streams, and none that would close a circle. */
@Component({
  selector: 'trelva-stream-parent-category-selection-dialog',
  imports: [
    CategoryTreeComponent,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatRadioButton,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="category_select_parent" />
    <mat-dialog-content>
      <trelva-category-tree
        role="radiogroup"
        [attr.aria-label]="'category_select_parent' | translate"
        [categories]="data.categoriesHierarchy"
        [choice]="radio"
        [currentCategoryId]="data.currentCategoryId"
      />
      <ng-template #radio let-category let-isLeaf="isLeaf">
        @if (!category.containsStreams && !ownBranch.includes(category.categoryId)) {
          <mat-radio-button
            name="parent"
            [aria-label]="category.title"
            [checked]="category.categoryId === parent()?.categoryId"
            (change)="parent.set(category)"
          >
            {{ isLeaf ? category.title : '' }}
          </mat-radio-button>
        } @else {
          <span>{{ isLeaf ? category.title : '' }}</span>
        }
      </ng-template>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button
        matButton="filled"
        (click)="close({ parentId: parent()?.categoryId ?? null, parentCategory: parent() })"
      >
        {{ 'select' | translate }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-radio-button {
      margin-inline-start: -11px;
    }

    /* On the edge of the titles that have a button. */
    span {
      padding-inline-start: 33px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamParentCategorySelectionDialogComponent extends BaseDialog<
  ParentSelectionData,
  ParentChoice
> {
  /**
   * Worked out once, as the dialog opens. A category placed under itself or under one of its
   * descendants would cut the branch off from the top of the tree, so the ids listed here get no
   * radio.
   */
  protected readonly ownBranch = branchOf(this.data.categoriesHierarchy, this.data.currentCategoryId);
  /**
   * The template compares it by `categoryId`, so the parent passed in may be a different object
   * from the one in the tree. It changes when a radio is picked, and reaches the opener when the
   * dialog is confirmed.
   */
  protected readonly parent = signal(this.data.selectedParent);
}
