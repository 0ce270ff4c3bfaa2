import { timeAgo, type Company, type Person } from './company';

export interface Delivery {
  to: string;
  text: string;
  timestamp: string;
}

/** Keeps what would go out by mail or SMS, for whoever tries the client: see `GET /outbox`. */
export function deliver(company: Company, person: Person, method: string, text: string): void {
  const to = method === 'SMS' ? (person.phoneNumber ?? '') : person.email;
  company.outbox.unshift({ to, text, timestamp: timeAgo() });
  console.log(`Message to ${person.screenName}: read it at http://localhost:${company.port}/outbox`);
}
