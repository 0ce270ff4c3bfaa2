import type { EnterpriseDTO } from '../../src/app/api/model/enterprise-dto';
import type { Person, Team } from '../core/company';

export type SeedName = 'harbourpine' | 'bergblick';

/** What a company starts with, as far as all areas share it. Each area keeps its own seed beside its code. */
export interface CompanySeed {
  name: SeedName;
  /** Everybody's password at first. */
  password: string;
  /** Whom to sign in as to see what: user name and role in a word or two. */
  accounts: Record<string, string>;
  enterprise: EnterpriseDTO;
  /** The file with its logo, and the one with its terms of use. */
  logo: string;
  terms: string;
  /** Pictures that some people chose for their profiles. */
  pictures: string[];
  people: Person[];
  teams: Team[];
}
