/*
 * Turns the cell texts of a spreadsheet into a plan: the rows to write, and the errors and
 * warnings to report. planImport matches the header to COLUMNS, then takes the filled rows in
 * turn: it finds the person by user name, works out which cells differ from the stored values, and
 * looks for problems. One RowChecker serves the whole table and remembers the names that earlier
 * rows have claimed, so a row must pass through it once and in sheet order.
 */
import type { UserImportRowResultDTO as RowResult } from '../../../src/app/api/model/user-import-row-result-dto';
import { can, type Call } from '../../core/call';
import type { Person } from '../../core/company';
import { strengthOf } from '../../core/passwords';
import { COLUMNS, RIGHT_COLUMNS, listOf } from './columns';

/** A row without errors: whom it means, if they exist, and the cells that differ from what is stored. */
export interface PlannedRow {
  rowNumber: number;
  person?: Person;
  changes: Record<string, string>;
}

export interface ImportPlan {
  rows: PlannedRow[];
  errors: RowResult[];
  warnings: RowResult[];
}

type Cells = Record<string, string>;
type Problem = Omit<RowResult, 'rowNumber'>;

const REQUIRED = ['username', 'firstName', 'lastName'];
const LISTS = ['locations', 'teamNames'];

/** What importing this table would do. Changes nothing. */
export function planImport(call: Call, [header = [], ...table]: string[][]): ImportPlan {
  const plan: ImportPlan = { rows: [], errors: [], warnings: [] };
  // A position in names is the same position in the header. A title that matches no column,
  // whatever its case, leaves undefined there, and its cells are dropped below.
  const names = header.map(title =>
    Object.keys(COLUMNS).find(name => name.toLowerCase() === title.toLowerCase()),
  );
  // Rows get their numbers before the blank ones are dropped, so the numbers agree with the sheet:
  // the header is row 1, table[0] is row 2, and when row 3 is blank the next one is still row 4.
  const filled = table
    .map((cells, index) => ({ cells, rowNumber: index + 2 }))
    .filter(({ cells }) => cells.some(Boolean));
  if (!filled.length || !names.includes('username')) {
    const problem: Problem = filled.length
      ? { status: 'MISSING_VALUE', columnName: 'username' }
      : { status: 'EMPTY_SHEET' };
    return { ...plan, errors: [problem] };
  }
  header.forEach((columnName, index) => {
    if (columnName && !names[index]) {
      plan.warnings.push({ rowNumber: 1, columnName, status: 'UNKNOWN_HEADER' });
    }
  });

  const checker = new RowChecker(call);
  for (const { cells: texts, rowNumber } of filled) {
    // A row shorter than the header gets '' for the cells it lacks, while a column that the sheet
    // does not have stays absent. The checks rely on that difference. If two titles name the same
    // column, the later one wins.
    const cells: Cells = Object.fromEntries(
      names.flatMap((name, index) => {
        const text = texts[index] ?? '';
        return name ? [[name, COLUMNS[name]!.tidy?.(text) ?? text]] : [];
      }),
    );
    const person = checker.personOf(cells);
    if (person && cells['password']) {
      plan.warnings.push({ rowNumber, columnName: 'password', status: 'UNSUPPORTED_UPDATE_COLUMN' });
    }
    const changes = changesOf(call, cells, person);
    // A row with text beyond the last header cell gets this one error and claims no names, as
    // problemsOf does not run. Otherwise the spread runs the generator to its end, which also
    // records the names of the row.
    const problems: Problem[] = texts.slice(header.length).some(Boolean)
      ? [{ status: 'INVALID_NUMBER_OF_COLUMNS' }]
      : [...checker.problemsOf(cells, changes, person)];
    plan.errors.push(...problems.map(problem => ({ rowNumber, ...problem })));
    // A valid row that changes nothing appears neither in rows nor in errors.
    if (!problems.length && Object.keys(changes).length) {
      plan.rows.push({ rowNumber, person, changes });
    }
  }
  return plan;
}

function changesOf({ company, query }: Call, cells: Cells, person?: Person): Cells {
  const isAddingOnly = query.text('synchronizationMode') === 'ADD_ONLY';
  return Object.fromEntries(
    Object.entries(cells).flatMap(([name, text]) => {
      const stored = person ? COLUMNS[name]!.read(person, company) : '';
      // With ADD_ONLY, stored 'Bern' and text 'Zug' go to listOf as 'Bern,Zug', so the stored
      // entries stay. Otherwise the text replaces the whole list.
      const wanted = isAddingOnly && LISTS.includes(name) ? listOf(`${stored},${text}`).join(', ') : text;
      // For an existing person an empty cell is a change that clears the value, except for
      // screenName. For a new one stored is '', so empty cells simply drop out.
      const isKept =
        person && (name === 'username' || name === 'password' || (name === 'screenName' && !text));
      return isKept || wanted === stored ? [] : [[name, wanted]];
    }),
  );
}

/** Checks the rows of one file against the company and against each other. */
class RowChecker {
  private readonly byUsername = new Map<string, Person>();
  /** The user names and addresses that are taken, in lower case: by a person, or by the row that names them. */
  private readonly owners = new Map<string, Person | Cells>();
  /**
   * Two rows for the same existing person both claim as that person, which claim lets pass. This
   * set is what reveals the second row.
   */
  private readonly seenUsernames = new Set<string>();

  /**
   * Deleted people are left out, so their names can be used again and a row naming one counts as a
   * new user.
   */
  constructor(private readonly call: Call) {
    for (const person of call.company.people.values()) {
      if (person.accountStatus !== 'DELETED') {
        this.byUsername.set(person.username.toLowerCase(), person);
        [person.username, person.email].forEach(name => this.owners.set(name.toLowerCase(), person));
      }
    }
  }

  personOf({ username = '' }: Cells): Person | undefined {
    return this.byUsername.get(username.toLowerCase());
  }

  *problemsOf(cells: Cells, changes: Cells, person?: Person): Generator<Problem> {
    // A new person needs all three. For an existing one only a cell that is there and empty is an
    // error; a column left out keeps its value.
    for (const columnName of REQUIRED.filter(name => (person ? cells[name] === '' : !cells[name]))) {
      yield { columnName, status: 'MISSING_VALUE' };
    }
    for (const [columnName, details] of Object.entries(changes)) {
      if (details && COLUMNS[columnName]!.isValid?.(details, this.call.company) === false) {
        yield { columnName, status: 'INVALID_VALUE', details };
      }
    }
    yield* this.takenNames(cells, person);
    yield* this.refusedRights(cells, changes, person);
    if (!person) {
      yield* this.passwordProblems(cells);
    }
  }

  private *takenNames(cells: Cells, person?: Person): Generator<Problem> {
    const { username = '', email = '' } = cells;
    const isRepeated = this.seenUsernames.has(username.toLowerCase());
    this.seenUsernames.add(username.toLowerCase());
    if (username && (isRepeated || !this.claim(username, person ?? cells))) {
      yield { columnName: 'username', status: 'DUPLICATE_USERNAME', details: username };
    }
    if (email && !this.claim(email, person ?? cells)) {
      yield { columnName: 'email', status: 'EXISTING_EMAIL', details: email };
    }
  }

  private claim(name: string, claimant: Person | Cells): boolean {
    // The first claimant keeps the name, and claimants are compared by identity. So one row may
    // use the same text as user name and address, but not a text that belongs to someone else in
    // either role.
    const owner = this.owners.get(name.toLowerCase()) ?? claimant;
    this.owners.set(name.toLowerCase(), owner);
    return owner === claimant;
  }

  private *refusedRights(cells: Cells, changes: Cells, person?: Person): Generator<Problem> {
    // If the sheet has the guestUser column, its cell decides, even when empty; the stored role
    // counts only without that column.
    const isGuest = 'guestUser' in cells ? !!cells['guestUser'] : person?.role === 'ROLE_GUEST_USER';
    for (const columnName of RIGHT_COLUMNS) {
      if (isGuest && cells[columnName]) {
        yield { columnName, status: 'INVALID_PERMISSION_FOR_GUEST_USER' };
      } else if (columnName in changes && !can(this.call.me, 'manage:permissions')) {
        yield { columnName, status: 'INVALID_VALUE', details: 'You may not change permissions.' };
      }
    }
  }

  private *passwordProblems(cells: Cells): Generator<Problem> {
    const { query } = this.call;
    // Without a password in the row one has to be sent, so the column that holds its destination
    // must be filled.
    const address = query.text('welcomeNotificationMethod') === 'SMS' ? 'phoneNumber' : 'email';
    if (cells['password'] && strengthOf(cells['password']) === 'TOO_SHORT') {
      yield { columnName: 'password', status: 'PASSWORD_INSECURE' };
    } else if (!cells['password'] && query.flag('sendMail') && !cells[address]) {
      yield { columnName: address, status: 'CAN_NOT_SEND_GENERATED_PASSWORD' };
    }
  }
}
