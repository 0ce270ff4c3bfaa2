import type { CompanySeed } from '../core/company';
import { bergblick } from './bergblick';
import { harbourpine } from './harbourpine';

/** The companies of this server by their ids. Each call makes new records. */
export const SEEDS = new Map<string, () => CompanySeed>([
  ['harbourpine', harbourpine],
  ['bergblick', bergblick],
]);
