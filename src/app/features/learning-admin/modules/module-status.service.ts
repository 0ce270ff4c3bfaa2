/*
 * Changes the status of one module or of several once the user has agreed. Both methods pick the
 * texts for the wanted status and then describe the action to RowActionService: a key, a question,
 * the request and the message for success. They differ in the request: a single module is read and
 * sent back with its new status, while a batch sends only the ids and the status.
 */
import { Injectable, inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleDTO, ModuleStatus } from '@app/api/model/learning-module-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { EMPTY, Observable, switchMap } from 'rxjs';
import { BatchStatusDialogData } from '../status/batch-status';
import { ModuleContentsDialogComponent } from '../status/module-contents-dialog.component';

/**
 * Keyed by the status a module is to get, not the one it has. The single question calls its text
 * message and the batch dialog calls it description, and both are spread as they are, so these
 * names have to stay.
 */
const QUESTIONS = {
  ACTIVE: {
    primaryButtonText: 'publish',
    one: { title: 'publish_module', message: 'publish_module_message' },
    many: { title: 'publish_modules', description: 'batch_edit_publish_module_message' },
  },
  INACTIVE: {
    primaryButtonText: 'unpublish',
    one: { title: 'unpublish_module', message: 'unpublish_module_message' },
    many: { title: 'unpublish_modules', description: 'batch_edit_unpublish_module_message' },
  },
} as const;

/** Publishes and unpublishes modules, after asking. Each method answers only when it was done. */
@Injectable({ providedIn: 'root' })
export class ModuleStatusService {
  private readonly learningApi = inject(LearningApiService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly rowActions = inject(RowActionService);

  /**
   * Only the id is taken from the row that is passed in. The key joins status and id, such as
   * 'ACTIVE module 7', so publishing and unpublishing the same module count as different actions.
   */
  change({ id }: LearningModuleDTO, status: ModuleStatus): Observable<LearningModuleDTO> {
    const { one, primaryButtonText } = QUESTIONS[status];
    return this.rowActions.run({
      once: `${status} module ${id}`,
      confirm: { ...one, primaryButtonText, secondaryButtonText: 'not_now' },
      // It is sent whole, and the list may show it as it was before a colleague's changes.
      request: () =>
        this.learningApi
          .getManagementLearningModuleDetailUsingGET(id)
          .pipe(
            switchMap(module =>
              this.learningApi.changeLearningModuleStatusUsingPUT(id, { ...module, status }),
            ),
          ),
      success: 'status_update_success',
    });
  }

  /**
   * An empty list gives an error notice and an observable that completes without a value, so the
   * caller's next handler does not run and no dialog opens.
   */
  changeAll(modules: LearningModuleDTO[], status: ModuleStatus): Observable<unknown> {
    if (!modules.length) {
      this.notices.error('empty_module_list_error_message');
      return EMPTY;
    }
    const { many, primaryButtonText } = QUESTIONS[status];
    // Inside the map, status is the module's own present status and hides the parameter of the
    // same name. When publishing, a module without a status is therefore listed as INACTIVE,
    // although ACTIVE is what will be requested.
    const data: BatchStatusDialogData = {
      ...many,
      modules: modules.map(({ code, title, status = 'INACTIVE' }) => ({ code, title, status })),
      primaryButtonText,
      secondaryButtonText: 'cancel',
    };
    const moduleIds = modules.map(({ id }) => id);
    // For the modules 3 and 5 the key reads 'ACTIVE modules 3,5'.
    return this.rowActions.run({
      once: `${status} modules ${moduleIds.join()}`,
      // Takes the place of the plain confirm texts used for one module, because this dialog also
      // lists the modules concerned.
      ask: () => this.dialogs.open(ModuleContentsDialogComponent, { data }),
      request: () => this.learningApi.batchUpdateModulesStatusUsingPOST({ moduleIds, status }),
      success: 'status_update_success',
    });
  }
}
