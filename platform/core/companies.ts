import { seedMedia } from '../areas/media';
import { SEEDS } from '../seed';
import { Company } from './company';

/**
 * Every company of this server, made on first use. `harbourpine--anything` is a fresh copy of
 * `harbourpine`: tests work there without meeting each other.
 */
export class Companies {
  private readonly companies = new Map<string, Company>();

  constructor(
    private readonly port: number,
    private readonly clientUrl: string,
  ) {}

  get(id: string): Company | undefined {
    const known = this.companies.get(id);
    const seed = SEEDS.get(id.split('--')[0] ?? '');
    if (known || !seed) {
      return known;
    }
    const company = new Company(id, seed(), this.port, this.clientUrl);
    this.companies.set(id, company);
    furnish(company);
    return company;
  }

  all(): Company[] {
    return [...this.companies.values()];
  }
}

/** Some people would rather show a picture than their initials. */
const PEOPLE_PER_PICTURE = 14;

function furnish(company: Company): void {
  const { logo, terms, pictures } = company.seed;
  company.enterprise.logo = seedMedia(company, logo);
  company.enterprise.termsOfUse = seedMedia(company, terms);
  [...company.people.values()]
    .filter((_, place) => (place + 1) % PEOPLE_PER_PICTURE === 0)
    .forEach((person, place) => (person.avatar = seedMedia(company, pictures[place % pictures.length]!)));
}
