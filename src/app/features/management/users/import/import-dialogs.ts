// One download for all steps: none of them can be missing once the import has begun.
export { UserImportDialogComponent } from './user-import-dialog.component';
export { UserImportPreviewDialogComponent } from './user-import-preview-dialog.component';
export { UserImportProblemDialogComponent } from './user-import-problem-dialog.component';
