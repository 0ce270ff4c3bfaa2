import { bergblick } from './bergblick';
import { harbourpine } from './harbourpine';
import type { CompanySeed } from './types';

/** The companies of this server by their ids. Each call makes new records. */
export const SEEDS = new Map<string, () => CompanySeed>([
  ['harbourpine', harbourpine],
  ['bergblick', bergblick],
]);
