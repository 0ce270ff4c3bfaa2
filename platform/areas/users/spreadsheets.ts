/*
 * Exports users as a spreadsheet and imports them from one. Both directions go through COLUMNS:
 * its keys become the header, read fills the cells, and write stores the changed ones. preview and
 * importUsers get their plan from planOf; the preview only shows it and hands out an importId,
 * which the import then has to present. The fresh ids are kept per company, and an import clears
 * them all.
 */
import type { UserImportPreviewDTO } from '../../../src/app/api/model/user-import-preview-dto';
import type { UserImportRowResultDTO } from '../../../src/app/api/model/user-import-row-result-dto';
import { usersOperations } from '../../../src/app/api/users/users.operations';
import { answer, type FileAnswer } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf, type Company, type Person } from '../../core/company';
import { refuse } from '../../core/refusal';
import { unzip } from '../../files/archives';
import { readTable, tableAnswer } from '../../files/spreadsheets';
import { audit } from '../audit/trail';
import { pendingPeople, welcome } from '../welcome/messages';
import { addPerson, setPassword } from './accounts';
import { COLUMNS } from './columns';
import { planImport, type ImportPlan, type PlannedRow } from './import-plan';

/** The previews that were made since the last import: only these still tell the truth. */
const freshPreviewsOf = stateOf(() => new Set<number>());

/** Many users at once. An export can be edited and imported again. */
export const spreadsheets = answer(usersOperations, {
  exportUsersUsingGET: call => {
    call.needs('manage:users');
    const { company, query } = call;
    // Without teamIds the list is empty and people from all teams are exported.
    const teams = query.list('teamIds').flatMap(teamId => company.teamTree(Number(teamId)));
    const status = query.text('accountStatus') || 'ACTIVE';
    return sheetOf(
      call,
      ({ accountStatus, userId }) =>
        accountStatus === status && (!teams.length || teams.some(({ memberIds }) => memberIds.has(userId))),
    );
  },
  exportUsersWithPendingWelcomeMailsUsingGET: call => {
    call.needs('manage:users');
    // Membership goes by object identity, so pendingPeople has to return the company's own Person
    // objects.
    const pending = new Set(pendingPeople(call.company));
    return sheetOf(call, person => pending.has(person));
  },
  previewUserImportUsingPOST: preview,
  importUsersUsingPOST: importUsers,
});

function sheetOf(call: Call, isWanted: (person: Person) => boolean): Promise<FileAnswer> {
  const { company } = call;
  // Object.values and Object.keys list COLUMNS in the same order, which keeps the cells under
  // their titles. Empty texts become null.
  const rows = [...company.people.values()]
    .filter(isWanted)
    .map(person => Object.values(COLUMNS).map(({ read }) => read(person, company) || null));
  audit(call, 'MANUAL_EXPORT', 'USER', 'user-export.xlsx', { users: rows.length });
  return tableAnswer('user-export.xlsx', [Object.keys(COLUMNS), ...rows]);
}

async function planOf(call: Call): Promise<ImportPlan> {
  call.needs('manage:users');
  const { data } = call.uploads[0] ?? refuse(400);
  // An xlsx file is a zip archive with one XML file per worksheet directly under xl/worksheets.
  // The pattern allows no further slash, so 'xl/worksheets/sheet1.xml' counts and files in
  // subfolders do not. A csv file is no archive and skips this.
  const paths = call.query.text('format') === 'csv' ? [] : [...unzip(data).keys()];
  return paths.filter(path => /^xl\/worksheets\/[^/]+\.xml$/.test(path)).length > 1
    ? { rows: [], errors: [{ status: 'MUST_HAVE_ONE_SHEET_EXACTLY' }], warnings: [] }
    : planImport(call, await readTable(data));
}

async function preview(call: Call): Promise<UserImportPreviewDTO> {
  const { company } = call;
  const { rows, errors, warnings } = await planOf(call);
  const importId = company.newId();
  // The id is registered even if the plan has errors, since an import may go ahead with the
  // remaining rows.
  freshPreviewsOf(company).add(importId);
  const inserts = rows
    .filter(({ person }) => !person)
    .map(({ rowNumber, changes }) => ({
      rowNumber,
      values: Object.entries(changes).map(([columnName, value]) => ({ columnName, value })),
    }));
  const updates = rows.flatMap(({ rowNumber, person, changes }) => {
    if (!person) {
      return [];
    }
    const { email: emailAddress, title, screenName, firstName, lastName } = person;
    const updates = Object.entries(changes).map(([columnName, newValue]) => ({
      columnName,
      oldValue: COLUMNS[columnName]!.read(person, company),
      newValue,
    }));
    return { rowNumber, emailAddress, title, screenName, firstName, lastName, updates };
  });
  return { importId, inserts, updates, errors, warnings };
}

/** The file is checked again: a row that has become wrong since the preview is left out and reported. */
async function importUsers(call: Call): Promise<UserImportRowResultDTO[]> {
  const { company, query, uploads } = call;
  const { rows, errors } = await planOf(call);
  const previews = freshPreviewsOf(company);
  // A preview counts until the next import, so importing it twice ends here with
  // OPTIMISTIC_LOCKING unless forceImport is set. There is no await between this check and
  // clear(), so two requests with the same id cannot both pass.
  if (!previews.has(query.number('importId') ?? 0) && !query.flag('forceImport')) {
    return [{ status: 'OPTIMISTIC_LOCKING' }];
  }
  previews.clear();
  rows.forEach(row => (row.person ? write(company, row.person, row) : insert(call, row)));
  // uploads[0] exists at this point, because planOf refuses a request without a file.
  audit(call, 'MANUAL_IMPORT', 'USER', uploads[0]!.name, { imported: rows.length, errors: errors.length });
  // The successful rows come first and the errors after them, not in row order. Valid rows without
  // changes are not mentioned.
  return [...rows.map(({ rowNumber }) => ({ rowNumber, status: 'SUCCESS' as const })), ...errors];
}

/**
 * addPerson gets just the two names, and write fills in the other columns. The address must be
 * looked up after that, or it would not be there yet. A row with its own password may lack an
 * address although sendMail is set; the method then falls back to 'NONE'.
 */
function insert({ company, query }: Call, row: PlannedRow): void {
  const { firstName, lastName, password } = row.changes;
  const person = addPerson(company, { firstName, lastName }, query.flag('promptPasswordChange'));
  write(company, person, row);
  const method = query.flag('sendMail') ? query.text('welcomeNotificationMethod') : 'NONE';
  const hasAddress = method === 'SMS' ? person.phoneNumber : person.email;
  setPassword(company, person, password, 'NONE');
  welcome(company, person, hasAddress ? method : 'NONE', query.flag('ignoreMailSchedule'));
}

/**
 * The changes are applied in the order of the sheet's columns, and an empty text is written like
 * any other.
 */
function write(company: Company, person: Person, { changes }: PlannedRow): void {
  Object.entries(changes).forEach(([name, text]) => COLUMNS[name]!.write(person, text, company));
}
