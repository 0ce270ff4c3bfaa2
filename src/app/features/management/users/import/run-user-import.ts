/*
 * Chains the dialogs of an import, each opened only after the one before has closed. A dismissed
 * upload, errors in the file or warnings that aren't accepted end the run before the preview
 * opens, and so before anything is imported.
 */
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import type { UserImportProblemDialogData } from './user-import-problem-dialog.component';

const loadDialogs = () => import('./import-dialogs');

/** Leads from the file over its problems and its preview to the import, and to what that left out. */
export async function runUserImport(dialogs: DialogService, imported: () => void): Promise<void> {
  const showProblems = (data: UserImportProblemDialogData) =>
    dialogs.open(() => loadDialogs().then(m => m.UserImportProblemDialogComponent), { data });

  const upload = await dialogs.open(() => loadDialogs().then(m => m.UserImportDialogComponent));
  if (!upload) {
    return;
  }
  const { errors = [], warnings = [] } = upload.preview;
  if (errors.length) {
    await showProblems({ type: 'error', problemRows: errors });
    return;
  }
  if (warnings.length && !(await showProblems({ type: 'warning', problemRows: warnings }))) {
    return;
  }
  const outcome = await dialogs.open(() => loadDialogs().then(m => m.UserImportPreviewDialogComponent), {
    data: upload,
  });
  if (outcome?.hasImported) {
    imported();
  }
  // Not an alternative to the step above: with one SUCCESS and one EXISTING_EMAIL, `imported` has
  // been called and the failed row is still shown.
  if (outcome?.problemRows.length) {
    await showProblems({ type: 'error', ...outcome });
  }
}
