import type { FastifyInstance } from 'fastify';
import type { Area, ControlActions } from './core/area';
import type { Companies } from './core/companies';
import type { Company } from './core/company';
import type { Fault } from './core/faults';
import type { Frame } from './core/live';
import { newLoginToken, type LoginTokenKind } from './core/login-tokens';
import { refuse } from './core/refusal';
import { SEEDS } from './seed';

/**
 * What tests do to a company from outside, on the server's own host name:
 * `POST http://localhost:3000/control/<company>/<action>`. No client knows of it.
 */
export function control(app: FastifyInstance, companies: Companies, areas: Area[]): void {
  const actions = new Map(
    [ACTIONS, ...areas.map(area => area.control ?? {})].flatMap(some => Object.entries(some)),
  );
  app.get('/', () => accountsToTry());
  app.get('/outbox', () =>
    companies
      .all()
      .flatMap(({ id, outbox }) =>
        outbox.map(({ to, text, timestamp }) => `${timestamp} ${id}, to ${to}\n${text}\n`),
      )
      .join('\n'),
  );
  app.post('/control/:company/:action', request => {
    const { company: id, action } = request.params as { company: string; action: string };
    const company = (request.company ? undefined : companies.get(id)) ?? refuse(404);
    return (actions.get(action) ?? refuse(404))(company, (request.body ?? {}) as never) ?? {};
  });
}

/** Who can sign in where, as a table of text. */
function accountsToTry(): string {
  const rows = [...SEEDS].flatMap(([id, seed]) => {
    const { accounts, password } = seed();
    return Object.entries(accounts).map(([username, role]) => [id, username, password, role]);
  });
  const table = [['Company ID', 'Username', 'Password', ''], ...rows];
  return table
    .map(row =>
      row
        .map(cell => cell.padEnd(20))
        .join('')
        .trimEnd(),
    )
    .join('\n');
}

interface Sent {
  username?: string;
}

const ACTIONS: ControlActions = {
  /** Requests fail in the given way. */
  fail: (company, fault: Fault) => company.faults.add(fault),

  /** Requests that are held up go on; the next ones are held up again. */
  release: company => company.faults.release(),

  /** Everything works again. */
  heal: company => {
    company.faults.clear();
    company.live.isSilent = company.live.isRefusing = false;
  },

  /** "close" ends sockets politely, "break" as a lost line does, "silence" keeps them open but mute, "refuse" accepts no new ones. */
  socket: (company, { username, how }: Sent & { how: 'close' | 'break' | 'silence' | 'refuse' }) => {
    company.live.isSilent ||= how === 'silence';
    company.live.isRefusing ||= how === 'refuse';
    if (how !== 'silence') {
      company.live.close(idOf(company, username), how !== 'close');
    }
  },

  /** Access tokens expire now; with `session`, refresh tokens are refused too. */
  expire: (company, { username, session = false }: Sent & { session?: boolean }) =>
    company.signIns.expire(idOf(company, username), session),

  /** Sends frames to one person as they stand; a text travels unparsed. */
  push: (company, { username, frames }: Sent & { frames: (Frame | string)[] }) =>
    frames.forEach(frame =>
      company.live.sendText(
        idOf(company, username) ?? refuse(400),
        typeof frame === 'string' ? frame : JSON.stringify(frame),
      ),
    ),

  /** A token for one of the login links, as a mail or another system would carry it. */
  token: (
    company,
    { username = '', kind, claims }: Sent & { kind: LoginTokenKind; claims?: Record<string, unknown> },
  ) => ({ token: newLoginToken(company, kind, company.personNamed(username) ?? refuse(404), claims) }),

  /** Somebody has chosen this language on an earlier visit. */
  language: (company, { username = '', language }: Sent & { language: string }) => {
    (company.personNamed(username) ?? refuse(404)).properties.preferredLanguage = language;
  },

  /** The mails and messages that went out, the latest first. */
  outbox: company => company.outbox,
};

function idOf(company: Company, username?: string): number | undefined {
  return username === undefined ? undefined : (company.personNamed(username) ?? refuse(404)).userId;
}
