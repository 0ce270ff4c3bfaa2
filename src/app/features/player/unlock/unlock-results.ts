import { Injectable, inject } from '@angular/core';
import { UnlockedLearningContent } from '@app/api/model/unlocked-learning-content';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import {
  UnlockableContentResultDialogComponent,
  UnlockableContentResultDialogData,
} from './unlockable-content-result-dialog.component';

type Contents = readonly UnlockedLearningContent[] | null | undefined;

/** Tells the learner which contents a play has unlocked and which stay locked; nothing where there are none. */
@Injectable({ providedIn: 'root' })
export class UnlockResults {
  private readonly dialogs = inject(DialogService);

  /** Only to be taken note of: it stays open over the page that follows. */
  announce(contents: Contents, moduleId?: number): void {
    void this.open(contents, { isExit: true, moduleId });
  }

  /** Also asks where to go: true for the next content, false for leaving, nothing for staying. */
  ask(
    contents: Contents,
    moduleId: number | undefined,
    hasNextContent: boolean,
  ): Promise<boolean | undefined> {
    return this.open(contents, { isExit: false, moduleId, hasNextContent });
  }

  private async open(
    contents: Contents,
    occasion: Pick<UnlockableContentResultDialogData, 'isExit' | 'moduleId' | 'hasNextContent'>,
  ): Promise<boolean | undefined> {
    if (!contents?.length) {
      return undefined;
    }
    const data: UnlockableContentResultDialogData = {
      ...occasion,
      unlockedLearningContentList: contents.filter(content => !content.isLocked),
      lockedLearningContentList: contents.filter(content => content.isLocked),
    };
    return this.dialogs.open(UnlockableContentResultDialogComponent, { data });
  }
}
