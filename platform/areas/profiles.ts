import type { Company, Person, Team } from '../core/company';

/** A person as the server shows them to others, without what only the server knows. */
export function profile(company: Company, person: Person) {
  const {
    predicates: _rights,
    hasInitialPassword: _initial,
    hasAcceptedTerms: _terms,
    isAdmin: _admin,
    ...shown
  } = person;
  const own = company.teamsOf(person.userId);
  return { ...shown, teams: own.map(teamSummary), teamIds: own.map(({ teamId }) => teamId) };
}

export function teamSummary({ teamId, name, description }: Team) {
  return { teamId, name, description };
}

export function enterpriseProfile({ enterprise, origin }: Company) {
  return { ...enterprise, frontendUrl: origin };
}
