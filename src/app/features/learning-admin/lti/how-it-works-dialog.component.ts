/*
 * Explains in a dialog, as a numbered list, how the integration is set up. The steps are a fixed
 * array of translation keys; the number list takes that array and renders the template placed
 * inside it once per entry, handing the entry over as step. The dialog loads nothing, and its
 * button closes it through the Material directive.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { NumberListComponent } from '@app/shared/lists/number-list.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The three steps by which a chatbot gets onto an outside platform. */
@Component({
  selector: 'trelva-how-it-works-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    NumberListComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="how_it_works" />
    <mat-dialog-content>
      <p>{{ 'easily_integrate_rpc_steps' | translate }}</p>
      <trelva-number-list [items]="steps">
        <ng-template #content let-step>
          <h3>{{ step.title | translate }}</h3>
          <p>{{ step.text | translate }}</p>
        </ng-template>
      </trelva-number-list>
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="filled" mat-dialog-close>{{ 'close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: 'trelva-number-list { display: block; margin-block-start: 24px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HowItWorksDialogComponent extends BaseDialog {
  /**
   * Static, so that it can be read from the class before an instance exists: callers hand the
   * dialog service only the class.
   */
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  /**
   * The order here is the order of the explanation, and a title and its text share a number. They
   * stay keys until the translate pipe renders them, so the texts follow a change of language.
   */
  protected readonly steps = [
    { title: 'rpc_lti_how_it_works_title_1', text: 'rpc_lti_how_it_works_desc_1' },
    { title: 'rpc_lti_how_it_works_title_2', text: 'rpc_lti_how_it_works_desc_2' },
    { title: 'rpc_lti_how_it_works_title_3', text: 'rpc_lti_how_it_works_desc_3' },
  ];
}
