/*
 * Reduces a content to the settings of the editor's last step and finds those that differ between
 * two states.
 */
import { AppPublicDTO } from '@app/api/model/app-public-dto';

/**
 * Type and names derive from these keys.
 */
const DEFAULT_SETTINGS = {
  pointsLabel: '',
  winLabel: '',
  lostLabel: '',
  tieLabel: '',
  nextLevelLabel: '',
  leaderboardEnabled: true,
  leaderboardSize: 5,
  isRepetitionAllowed: true,
  maxRepetitions: null,
  playAgainstOpponent: true,
  forceBotOpponents: false,
  alwaysShowExplanation: false,
  isTest: false,
  minimumRequiredPoints: null,
};

/** How a content is played, as far as the editor lets it be changed. */
export type AdvancedSettings = Required<Pick<AppPublicDTO, keyof typeof DEFAULT_SETTINGS>>;

const NAMES = Object.keys(DEFAULT_SETTINGS) as (keyof AdvancedSettings)[];

/**
 * Null and undefined become the default; 0, false and '' stay.
 */
export function settingsOf(game: Partial<AppPublicDTO>): AdvancedSettings {
  return Object.fromEntries(
    NAMES.map(name => [name, game[name] ?? DEFAULT_SETTINGS[name]]),
  ) as AdvancedSettings;
}

/**
 * `!==` suffices for these plain values: 5 changed to 10 gives `{ leaderboardSize: 10 }`.
 */
export function changedSettings(now: AdvancedSettings, before: AdvancedSettings): Partial<AdvancedSettings> {
  return Object.fromEntries(NAMES.filter(name => now[name] !== before[name]).map(name => [name, now[name]]));
}
