/*
 * Binds a checkbox to the bonus control and shows the fields for the end date while it is checked.
 * Both forms come from the parent, and nothing is stored or checked here: the rules about a past
 * date or a time without a day sit in the form group itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { PlannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { PlannedTimeComponent } from '@app/shared/pickers/planned-time/planned-time.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Whether a learning content is a bonus, and until when. */
@Component({
  selector: 'trelva-content-library-bonus-settings',
  imports: [MatCheckbox, PlannedTimeComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <mat-checkbox [formControl]="isBonusContentForm()">{{
      'this_is_a_bonus_content' | translate
    }}</mat-checkbox>
    <p class="details">
      {{ 'a_bonus_content_will_not_affect_the_completion_progress_of_a_module' | translate }}
    </p>
    @if (isBonus()) {
      <div role="group" [attr.aria-label]="'content_expiry_date' | translate">
        <span class="field-label">{{ 'content_expiry_date' | translate }}</span>
        <trelva-planned-time
          pastMessage="date_must_not_be_in_the_past"
          [form]="bonusForm()"
          [timeHint]="['00', '00']"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    mat-checkbox {
      margin-block: -8px -4px;
    }

    p {
      padding-inline-start: 33px;
    }

    div {
      margin-block-start: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryBonusSettingsComponent {
  readonly isBonusContentForm = input.required<FormControl<boolean>>();
  /**
   * Should be the group that createBonusForm made for the same checkbox control. Its subscription
   * empties date and time when the box is cleared; this component only hides the fields.
   */
  readonly bonusForm = input.required<PlannedTimeForm>();

  /**
   * Read from the control, so a value that the parent sets shows the fields just as a click does.
   */
  protected readonly isBonus = controlSignal(this.isBonusContentForm, ({ value }) => value);
}
