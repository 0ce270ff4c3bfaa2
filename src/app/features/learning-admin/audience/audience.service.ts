import { Injectable, inject } from '@angular/core';
import { LearningTargetsDTO } from '@app/api/model/learning-targets-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { toSelection } from '@app/shared/pickers/share-target/share-target-form';
import { Observable, filter, from, map } from 'rxjs';
import { NOBODY, toAudience, toTargets } from './audience';

const loadDialog = () =>
  import('@app/shared/pickers/share-target/share-target-dialog.component').then(
    m => m.ShareTargetDialogComponent,
  );

/** Changes an audience from a row of a list. */
@Injectable({ providedIn: 'root' })
export class AudienceService {
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);

  /** Asks whom a course or a module is for. */
  choose(targets: LearningTargetsDTO | undefined, inherited = NOBODY): Observable<LearningTargetsDTO> {
    const data = {
      sharingWithEnterprise: true,
      showUsersTab: true,
      selectedTarget: toAudience(targets, inherited),
      targetTooltip: 'learner_module_share_target_tooltip',
    };
    return from(this.dialogs.open(loadDialog, { data })).pipe(
      filter(Boolean),
      map(result => toTargets(toSelection(result), inherited)),
    );
  }

  /** Answers once what was chosen is stored. */
  save<Targets>(action: RowAction<unknown, Targets>): Observable<unknown> {
    return this.rowActions.run({ ...action, success: 'target_list_update_success' });
  }
}
