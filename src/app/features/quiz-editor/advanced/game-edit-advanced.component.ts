/*
 * Holds the form for how a content is played and turns it back into settings when the user is
 * done. Data comes in through `game`, is completed with defaults and written into the form by
 * `fill`; `settings` goes the other way, and `submit` emits its result. Between the two,
 * `checkVisibleFields` disables the controls that don't apply, which takes them out of the
 * validation. It has to run after each change of a box that it reads.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnChanges,
  SimpleChanges,
  computed,
  input,
  output,
} from '@angular/core';
import { AbstractControl, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneFrameComponent } from '../preview/phone-frame.component';
import { wholeNumber } from '../whole-number';
import { GamesEditButtonsComponent } from '../wizard/games-edit-buttons.component';
import { AdvancedSettings, settingsOf } from './advanced-settings';

/** What learners read at the end of a level, and how it looks on their phone. */
const LABELS = [
  { name: 'pointsLabel', label: 'game_points_label', usual: 'advanced_points_label', look: 'title' },
  { name: 'winLabel', label: 'game_win_label', usual: 'advanced_win_label', look: 'option' },
  { name: 'lostLabel', label: 'game_lost_label', usual: 'advanced_lost_label', look: 'option' },
  { name: 'tieLabel', label: 'game_tie_label', usual: 'advanced_tie_label', look: 'option' },
  { name: 'nextLevelLabel', label: 'Next Level', usual: 'Next Level', look: 'action' },
] as const;

/**
 * Texts by the name of the rule that was broken. `repetitions` has none for `required`, because
 * that field may stay empty.
 */
const ERRORS = {
  size: {
    required: 'game_leaderboard_size_required',
    number: 'game_leaderboard_size_number',
    pattern: 'game_leaderboard_size_number',
    min: 'game_leaderboard_size_min',
  },
  repetitions: {
    number: 'game_leaderboard_score_grouping_number',
    pattern: 'game_leaderboard_score_grouping_number',
    min: 'game_leaderboard_score_grouping_min',
  },
  points: Object.fromEntries(
    ['required', 'min', 'max', 'number', 'pattern'].map(rule => [rule, 'INVALID_VALUE']),
  ),
};

/** The parts in which something can be wrong. */
const PARTS = [
  { field: 'leaderboardSize', heading: 'leaderboard' },
  { field: 'maxRepetitions', heading: 'game_repetitions' },
  { field: 'minimumRequiredPoints', heading: 'quiz_as_test' },
] as const;

const label = () => new FormControl('', { nonNullable: true });
const box = () => new FormControl(false, { nonNullable: true });
/**
 * Takes digits with spaces around them: ' 12 ' gives 12, while '', '2.5', '-1' and null give null.
 */
const numberIn = (text: string | null) => (/^\s*\d+\s*$/.test(text ?? '') ? Number(text) : null);

/** The last step: how a content is played. */
@Component({
  selector: 'trelva-game-edit-advanced',
  imports: [
    FormSimpleInputComponent,
    GamesEditButtonsComponent,
    MatCheckbox,
    MatFormFieldModule,
    MatInput,
    PhoneFrameComponent,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './game-edit-advanced.component.html',
  styleUrls: ['../step.scss', './game-edit-advanced.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameEditAdvancedComponent implements OnChanges {
  readonly game = input.required<Partial<AppPublicDTO>>();
  /**
   * The upper limit of the pass mark, unless `isUnwritten` lifts it.
   */
  readonly lotTotalPoints = input(0);
  /** Its questions are still to come, and with them the points that a pass mark can't exceed. */
  readonly isUnwritten = input(false);
  readonly isSaving = input(false);

  /**
   * Carries the full settings, not just the changed ones.
   */
  readonly done = output<AdvancedSettings>();
  readonly previous = output();

  protected readonly labels = LABELS;
  protected readonly errors = ERRORS;
  /**
   * The number fields hold text, so that unfinished or wrong input can stay in them and be
   * checked. The controls are named like the settings, except for `leaderboardDisabled`, which is
   * the opposite of `leaderboardEnabled`. `fill` relies on this: `setValue` throws when a control
   * gets no value or a value has no control, so a new setting needs a control as well.
   */
  readonly form = new FormGroup({
    ...{ pointsLabel: label(), winLabel: label(), lostLabel: label(), tieLabel: label() },
    nextLevelLabel: label(),
    leaderboardDisabled: box(),
    leaderboardSize: new FormControl('', wholeNumber({ min: 1 })),
    isRepetitionAllowed: box(),
    maxRepetitions: new FormControl('', wholeNumber({ min: 1, isOptional: true })),
    ...{ playAgainstOpponent: box(), forceBotOpponents: box(), alwaysShowExplanation: box(), isTest: box() },
    minimumRequiredPoints: new FormControl(''),
  });
  /**
   * The raw value also contains the disabled controls, which `form.value` would leave out.
   */
  protected readonly value = controlSignal(
    () => this.form,
    form => form.getRawValue(),
  );
  protected readonly isInvalid = controlSignal(
    () => this.form,
    ({ invalid }) => invalid,
  );

  /**
   * The first part in the order of `PARTS` wins when several are wrong. A disabled control is
   * never invalid, so a hidden part isn't named.
   */
  protected readonly wrongPart = controlSignal(
    () => this.form,
    ({ controls }) => PARTS.find(({ field }) => controls[field].invalid)?.heading,
  );
  /** Nobody can pass: since the pass mark was set, questions have gone. */
  readonly isOutOfReach = controlSignal(
    () => this.form.controls.minimumRequiredPoints,
    mark => mark.hasError('max'),
  );

  /** Played level by level in the client's own player. */
  protected readonly isNative = computed(() => ['TRELVA', 'SBL'].includes(this.game().contentType ?? ''));
  /**
   * Decides whether the leaderboard size and the repetitions are checked at all; the pass mark
   * needs `isNative`.
   */
  protected readonly isScored = computed(() => this.isNative() || this.game().contentType === 'TASKBASE');

  /**
   * The form is filled before the pass mark gets its limits, so that the check at the end sees the
   * new value together with the new limit.
   */
  ngOnChanges(changes: SimpleChanges): void {
    if (changes['game']) {
      // Whatever was typed is overwritten when another `game` object comes in.
      this.fill(settingsOf(this.game()));
    }
    if (changes['lotTotalPoints'] || changes['isUnwritten'] || changes['game']) {
      const minimum = this.form.controls.minimumRequiredPoints;
      // With a mark of 20, a total that falls from 30 to 10 makes the field break `max`. While the
      // questions are unwritten, Infinity keeps a stored mark from being measured against a total
      // of 0.
      minimum.setValidators(
        wholeNumber({ min: 0, max: this.isUnwritten() ? Infinity : this.lotTotalPoints() }),
      );
      // `setValidators` alone doesn't check again. A disabled control stays disabled here and so
      // isn't invalid below.
      minimum.updateValueAndValidity();
      // A pass mark that deleted questions have put out of reach says why "done" is locked.
      if (minimum.invalid && minimum.value) {
        minimum.markAsDirty();
      }
    }
  }

  /**
   * Reads the form including hidden fields. A leaderboard size that isn't a number, or is 0, falls
   * back to the stored one: 'abc' in a hidden field leaves a stored 5 at 5. Empty repetitions mean
   * null, and only other unusable text falls back. The pass mark has no fallback: 0 stays 0, and
   * anything but a whole number becomes null.
   */
  settings(): AdvancedSettings {
    const stored = settingsOf(this.game());
    const { leaderboardDisabled, ...value } = this.form.getRawValue();
    // A field that was hidden with nonsense in it keeps what is stored.
    return {
      ...value,
      leaderboardEnabled: !leaderboardDisabled,
      leaderboardSize: numberIn(value.leaderboardSize) || stored.leaderboardSize,
      maxRepetitions: value.maxRepetitions?.trim()
        ? numberIn(value.maxRepetitions) || stored.maxRepetitions
        : null,
      minimumRequiredPoints: numberIn(value.minimumRequiredPoints),
    };
  }

  /**
   * The box for robots depends on this one, so its tick is taken away whether opponents are
   * switched on or off.
   */
  protected changePlayAgainstOpponent(): void {
    this.form.controls.forceBotOpponents.setValue(false);
    this.checkVisibleFields();
  }

  /**
   * `reset` also makes the field pristine again, so a mark that was typed before doesn't leave it
   * dirty when the test is switched on anew.
   */
  protected changeIsTest(): void {
    this.form.controls.minimumRequiredPoints.reset('');
    this.checkVisibleFields();
  }

  /** What the user can't see can't keep them from saving. */
  protected checkVisibleFields(): void {
    const [fields, value] = [this.form.controls, this.form.getRawValue()];
    // Disabling keeps the value but takes the control out of the validity of the form.
    const use = (control: AbstractControl, isUsed: boolean) =>
      isUsed ? control.enable() : control.disable();
    use(fields.leaderboardSize, this.isScored() && !value.leaderboardDisabled);
    use(fields.maxRepetitions, this.isScored() && value.isRepetitionAllowed);
    use(fields.minimumRequiredPoints, this.isNative() && value.isTest);
    use(fields.forceBotOpponents, value.playAgainstOpponent);
  }

  protected submit(): void {
    if (this.form.valid) {
      this.done.emit(this.settings());
    }
  }

  /**
   * Null becomes an empty text, not 'null'. The boxes have new values after this, so the fields
   * that depend on them are enabled or disabled anew at the end.
   */
  private fill({ leaderboardEnabled, ...settings }: AdvancedSettings): void {
    this.form.setValue({
      ...settings,
      leaderboardDisabled: !leaderboardEnabled,
      leaderboardSize: String(settings.leaderboardSize),
      maxRepetitions: String(settings.maxRepetitions ?? ''),
      minimumRequiredPoints: String(settings.minimumRequiredPoints ?? ''),
    });
    this.checkVisibleFields();
  }
}
