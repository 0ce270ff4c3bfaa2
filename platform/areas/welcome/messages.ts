/*
 * Writes the message that tells a person their login and either delivers it at once or holds it
 * back. `welcome` parks a held message in a map kept per company, `pendingPeople` picks out those
 * that still apply, and `endSchedule` sends these if asked, then empties the map. Both ways end in
 * `send`, which chooses language and parts.
 */
import { stateOf, type Company, type Person } from '../../core/company';
import { deliver } from '../../core/outbox';
import { isTemplateLanguage, templatesOf } from './templates';

interface Welcome {
  method: string;
  password: string;
}

/** The messages that wait for the company's schedule. */
const waitingOf = stateOf(() => new Map<Person, Welcome>());

export const loginDetails = (company: Company, { username }: Person, password: string) =>
  `Your login: ${company.id}, ${username}, password ${password}`;

/** Tells a new person their login: at once, or with all others when the company has a schedule for it. */
export function welcome(company: Company, person: Person, method: string, ignoresSchedule = false): void {
  if (method === 'NONE') {
    return;
  }
  // Notes the password as it is now, so that `pendingPeople` can later tell whether it has
  // changed.
  const message = { method, password: company.passwords.get(person.userId)! };
  if (company.enterprise.welcomeMailSchedule && !ignoresSchedule) {
    waitingOf(company).set(person, message);
  } else {
    send(company, person, message);
  }
}

/** Who has left, or has been given another password since, waits no longer. */
export function pendingPeople(company: Company): Person[] {
  return [...waitingOf(company)]
    .filter(
      ([{ userId, accountStatus }, { password }]) =>
        accountStatus === 'ACTIVE' && company.passwords.get(userId) === password,
    )
    .map(([person]) => person);
}

export function endSchedule(company: Company, sendsPending: boolean): void {
  const waiting = waitingOf(company);
  if (sendsPending) {
    pendingPeople(company).forEach(person => send(company, person, waiting.get(person)!));
  }
  // Also drops the entries that `pendingPeople` passed over, since that only filters and removes
  // nothing.
  waiting.clear();
  company.enterprise.welcomeMailSchedule = undefined;
}

function send(company: Company, person: Person, { method, password }: Welcome): void {
  // `pt-BR` becomes `PT`; a missing language becomes an empty text, which has no template and so
  // falls back to `EN`.
  const language = (person.properties.preferredLanguage ?? '').slice(0, 2).toUpperCase();
  const { subject, salutation, content } =
    templatesOf(company)[isTemplateLanguage(language) ? language : 'EN'];
  // Replacing through functions inserts names literally; in a plain replacement string, `$&` would
  // act as a pattern.
  const mail = [
    subject,
    salutation.replaceAll('${user}', () => `${person.firstName} ${person.lastName}`),
    content.replaceAll('${companyName}', () => company.enterprise.name),
  ];
  deliver(
    company,
    person,
    method,
    [...(method === 'SMS' ? [] : mail), loginDetails(company, person, password)].join('\n'),
  );
}
