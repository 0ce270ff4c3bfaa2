import { SEEDS } from '../seed';
import { Company } from './company';

/**
 * Every company of this server, made on first use. `harbourpine--anything` is a fresh copy of
 * `harbourpine`: tests work there without meeting each other.
 */
export class Companies {
  private readonly companies = new Map<string, Company>();

  constructor(private readonly port: number) {}

  get(id: string): Company | undefined {
    const known = this.companies.get(id);
    const seed = SEEDS.get(id.split('--')[0] ?? '');
    if (known || !seed) {
      return known;
    }
    const company = new Company(id, `http://${id}.localhost:${this.port}`, seed());
    this.companies.set(id, company);
    return company;
  }
}
