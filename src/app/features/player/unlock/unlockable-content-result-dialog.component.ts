/*
 * Lists the contents that a play was about in one sequence, the unlocked ones before the locked
 * ones, and lets the learner open one or choose how to go on. `unlockedCount` steers the whole
 * view: the title, the sentence above the list, the paragraph between the two groups and the
 * locks. A click on a card closes the dialog without a result, since the card itself goes to the
 * content.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { UnlockedLearningContent } from '@app/api/model/unlocked-learning-content';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { UnlockableContentDetailsCardComponent } from './unlockable-content-details-card.component';

/**
 * `UnlockResults` splits one list that isn't empty by `isLocked`, so a content is in one of the
 * two lists and they are not both empty.
 */
export interface UnlockableContentResultDialogData {
  unlockedLearningContentList: UnlockedLearningContent[];
  lockedLearningContentList: UnlockedLearningContent[];
  /** The learner is leaving already, and only takes note. */
  isExit: boolean;
  /**
   * Matters only when `isExit` is false; without it the learner can leave, but isn't offered the
   * next content.
   */
  hasNextContent?: boolean;
  moduleId?: number;
}

/** What a play has unlocked, and what not. Closes with true for the next content, with false for leaving. */
@Component({
  selector: 'trelva-unlockable-content-result-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogContent,
    TranslatePipe,
    UnlockableContentDetailsCardComponent,
  ],
  template: `
    <trelva-dialog-title [text]="unlockedCount ? 'well_done' : 'oh_no'" />
    <mat-dialog-content>
      <p>
        {{
          (unlockedCount ? 'you_have_now_unlocked' : 'did_not_meet_requirement_to_unlock_content') | translate
        }}
      </p>
      @for (content of contents; track content.id) {
        @if (unlockedCount && $index === unlockedCount) {
          <p>{{ 'did_not_meet_requirement_to_unlock_content_sub' | translate }}</p>
        }
        <trelva-unlockable-content-details-card
          [quizId]="content.id"
          [moduleId]="data.moduleId"
          [title]="content.title"
          [imageUrl]="content.logo?.tiny || content.logo?.url"
          [quizType]="content.quizType"
          [isBonusContent]="content.isBonusContent"
          [showLockIcon]="$index >= unlockedCount"
          (opened)="close()"
        />
      }
    </mat-dialog-content>
    <mat-dialog-actions>
      @if (data.isExit) {
        <button matButton="filled" (click)="close()">{{ 'got_it' | translate }}</button>
      } @else {
        <button matButton (click)="close(false)">{{ 'exit' | translate }}</button>
        @if (data.hasNextContent) {
          <button matButton="filled" (click)="close(true)">{{ 'next_content' | translate }}</button>
        }
      }
    </mat-dialog-actions>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnlockableContentResultDialogComponent extends BaseDialog<
  UnlockableContentResultDialogData,
  boolean
> {
  /**
   * Also the index of the first locked content. With 2 unlocked and 1 locked, indexes 0 and 1 have
   * no lock, and index 2 has one and the second paragraph above it. With 0 unlocked that paragraph
   * is left out, as the first one says the same.
   */
  protected readonly unlockedCount = this.data.unlockedLearningContentList.length;
  /**
   * The order must stay: the template tells locked from unlocked by the index alone.
   */
  protected readonly contents = [
    ...this.data.unlockedLearningContentList,
    ...this.data.lockedLearningContentList,
  ];
}
