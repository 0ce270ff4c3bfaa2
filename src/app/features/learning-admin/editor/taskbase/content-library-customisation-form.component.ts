/*
 * Binds two cards, each with a switch and a number field, to the controls of a customisation group
 * that is passed in. The rule that ties the leaderboard size to its switch sits where the group is
 * created. This component only reads the outcome as a flag, so it needs no knowledge of the
 * switch.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ContentCustomisationCardComponent } from '@app/shared/content-details/content-customisation-card.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { CustomisationForm } from './taskbase-form';

/** The leaderboard and the repetitions of a Taskbase content. */
@Component({
  selector: 'trelva-content-library-customisation-form',
  imports: [ContentCustomisationCardComponent, FormSimpleInputComponent],
  template: `
    @let fields = form().controls;
    <trelva-content-customisation-card
      description="leaderboard_best_score_and_condition"
      title="leaderboard"
      [slideToggleField]="fields.leaderboardEnabled"
    >
      <trelva-form-simple-input
        errorMessage="field_required"
        inputType="number"
        labelText="game_leaderboard_size"
        placeholder="input_number_of_visible_users_teams"
        [inputField]="fields.leaderboardSize"
        [isInvalid]="isSizeInvalid()"
      />
    </trelva-content-customisation-card>
    <trelva-content-customisation-card
      description="game_repetitions_help_block"
      title="game_repetitions"
      [slideToggleField]="fields.isRepetitionAllowed"
    >
      <trelva-form-simple-input
        inputType="number"
        labelText="max_number_of_repetitions"
        placeholder="input_number_of_repetitions"
        [inputField]="fields.maxRepetitions"
      />
    </trelva-content-customisation-card>
  `,
  styleUrl: '../step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryCustomisationFormComponent {
  readonly form = input.required<CustomisationForm>();

  /**
   * The validity lives in the control and not in an input, so it is brought into a signal that the
   * OnPush template can follow. With the leaderboard on, an empty size is invalid. With it off, an
   * empty size passes, but "0" still fails the minimum of 1.
   */
  protected readonly isSizeInvalid = controlSignal(
    this.form,
    ({ controls }) => controls.leaderboardSize.invalid,
  );
}
