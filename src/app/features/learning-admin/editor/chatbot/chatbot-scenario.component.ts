/*
 * Lists the parameters held by a form control and lets the user add, change and remove them
 * through dialogs. What a dialog returns is turned into a new array and written back to the
 * control, from which the table's rows are read again. Parameters are told apart by object
 * identity, so callers must pass the very object that is in the control's value.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatTableModule } from '@angular/material/table';
import { MatTooltip } from '@angular/material/tooltip';
import { RoleplayChatbotParameterDTO } from '@app/api/model/roleplay-chatbot-parameter';
import { DeleteDialogComponent } from '@app/shared/dialogs/delete-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { openerLeft } from '@app/shared/dialogs/dialog/opener-left';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { PhoneRowsDirective } from '@app/shared/lists/phone-rows/phone-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatbotScenarioOptionDialogComponent } from './chatbot-scenario-option-dialog.component';

/** The parameters of a chatbot's scenario, for which its texts hold placeholders. */
@Component({
  selector: 'trelva-chatbot-scenario',
  imports: [
    MatButton,
    MatIconButton,
    MatTableModule,
    MatTooltip,
    PhoneRowsDirective,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './chatbot-scenario.component.html',
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: 16px;
    }

    .rows {
      position: relative;
      width: 100%;
      overflow-x: auto;
    }

    th,
    td {
      padding: 4px 16px 4px 0;
    }

    td:is(.mat-column-name, .mat-column-type) {
      min-width: 128px;
      overflow-wrap: anywhere;
    }

    .mat-column-actions {
      padding-inline-end: 0;
      white-space: nowrap;
    }
  `,
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatbotScenarioComponent {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly left = openerLeft();

  readonly form = input.required<FormControl<RoleplayChatbotParameterDTO[]>>();

  protected readonly columns = ['name', 'type', 'responseMode', 'actions'];
  /**
   * Follows the control as a signal, so a value set after a dialog reaches the table although the
   * component uses OnPush.
   */
  protected readonly parameters = controlSignal(this.form, ({ value }) => value);

  /**
   * Shows the options' names and not their values, such as "Easy, Hard". A free-text parameter
   * without options gives an empty string.
   */
  protected valuesOf({ options }: RoleplayChatbotParameterDTO): string {
    return options.map(({ name }) => name).join(', ');
  }

  /** Adds one, when none is given. */
  protected async updateParameter(parameter?: RoleplayChatbotParameterDTO): Promise<void> {
    const all = this.form().value;
    // Leaves out the edited parameter so that it may keep its name. When one is added, nothing
    // equals undefined and all names are taken. The dialog compares in lower case and relies on
    // getting them so.
    const existInParameters = all.filter(one => one !== parameter).map(({ name }) => name.toLowerCase());
    const result = await this.dialogs.open(ChatbotScenarioOptionDialogComponent, {
      data: { parameter, existInParameters },
      until: this.left,
    });
    // The wish to delete still goes through the confirmation below. Any other result is the
    // finished parameter, and a dialog closed without one changes nothing.
    if (result === 'DELETE') {
      await this.removeParameter(parameter);
    } else if (result) {
      // An edited parameter keeps its place in the list, and a new one goes to the end.
      this.set(parameter ? all.map(one => (one === parameter ? result : one)) : [...all, result]);
    }
  }

  protected async removeParameter(parameter?: RoleplayChatbotParameterDTO): Promise<void> {
    const data = { title: 'delete_option', message: 'are_you_sure_you_want_to_delete_this_option' } as const;
    if (await this.dialogs.open(DeleteDialogComponent, { data })) {
      // Reads the value again after the question is answered, instead of using a list from before
      // it.
      this.set(this.form().value.filter(one => one !== parameter));
      this.notices.success('option_deleted');
    }
  }

  /**
   * Marks the control before setting the value, so whoever listens to the change already finds it
   * dirty. In the structure form that change also runs the validators of the three messages again,
   * which lifts placeholder errors that a new parameter may have settled.
   */
  private set(parameters: RoleplayChatbotParameterDTO[]): void {
    this.form().markAsDirty();
    this.form().setValue(parameters);
  }
}
