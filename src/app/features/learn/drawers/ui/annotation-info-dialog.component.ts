/*
 * Shows the annotation guide in a dialog, under a title and a translated subtitle. The class adds
 * no members to BaseDialog; the button closes the dialog through mat-dialog-close, so no handler
 * is needed here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { AnnotationStartedGuideComponent } from './annotation-started-guide.component';

/**
 * The content has a tabindex so that the keyboard can reach it and scroll it. The exclamation mark
 * stands outside the translated text, so a translation of got_it must not bring its own.
 */
@Component({
  selector: 'trelva-annotation-info-dialog',
  imports: [AnnotationStartedGuideComponent, DialogTitleComponent, MatButton, MatDialogModule, TranslatePipe],
  template: `
    <trelva-dialog-title text="get_started_with_annotations" />
    <mat-dialog-content tabindex="0">
      <p>{{ 'annotation_info_dialog_subtitle' | translate }}</p>
      <trelva-annotation-started-guide />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="filled" type="button" mat-dialog-close>{{ 'got_it' | translate }}!</button>
    </mat-dialog-actions>
  `,
  styles: `
    trelva-annotation-started-guide {
      margin-block-start: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnnotationInfoDialogComponent extends BaseDialog {}
