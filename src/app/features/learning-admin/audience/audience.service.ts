/*
 * Changes whom something is for without opening its form. The caller supplies the steps that ask,
 * read and send, and the row action service runs them. On saving, the audience as opened, as
 * edited and as stored are merged, so that a colleague's change is not overwritten.
 */
import { Injectable, inject } from '@angular/core';
import { LearningTargetsDTO } from '@app/api/model/learning-targets-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { saveOnTop } from '@app/shared/forms/record/save-on-top';
import { toSelection } from '@app/shared/pickers/share-target/share-target-form';
import { Observable, ObservableInput, filter, from, map } from 'rxjs';
import { Audience, NOBODY, mergeAudiences, toAudience, toTargets } from './audience';

/**
 * Imported on demand, which keeps the dialog's code out of the bundle of this service.
 */
const loadDialog = () =>
  import('@app/shared/pickers/share-target/share-target-dialog.component').then(
    m => m.ShareTargetDialogComponent,
  );

interface AudienceChange<Targets> {
  once: string;
  /** As the list shows it. */
  targets: Targets | undefined;
  /**
   * Can be answered by choose or by another source, as long as it yields the whole new audience.
   */
  ask: () => ObservableInput<Targets | undefined>;
  read: () => Observable<{ targets?: Targets }>;
  send: (targets: Targets) => Observable<unknown>;
}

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
    // A dialog that closes without a result is filtered out, so the stream ends without a value.
    return from(this.dialogs.open(loadDialog, { data })).pipe(
      filter(Boolean),
      map(result => toTargets(toSelection(result), inherited)),
    );
  }

  /** Answers once what was chosen is stored. */
  change<Targets extends Audience>({
    once,
    targets,
    ask,
    read,
    send,
  }: AudienceChange<Targets>): Observable<unknown> {
    // The merge works on lists of teams and users, so a missing audience counts as an empty one,
    // both as opened and as stored.
    const nobody = { ...NOBODY } as Targets;
    return this.rowActions.run<unknown, Targets>({
      once,
      ask,
      request: edited =>
        saveOnTop({
          opened: targets ?? nobody,
          edited,
          read: () => read().pipe(map(record => record.targets ?? nobody)),
          merge: mergeAudiences,
          send,
        }),
      success: 'target_list_update_success',
    });
  }
}
