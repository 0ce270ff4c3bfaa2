/*
 * Reads contents and their questions from a package of two sheets with media, and writes such a
 * package. On import, contents.csv gives the contents and items.csv their levels and items, joined
 * by content id. A refused cell does not stop the reading, so one run can gather the errors of
 * many rows, and contents are added only when the list of errors is empty. The export fills the
 * same columns in the same order, so both directions must change together.
 */
import type { ItemPublicDTO } from '../../../../src/app/api/model/item-public-dto';
import type { MediaDTO } from '../../../../src/app/api/model/media-dto';
import type { Call, Upload } from '../../../core/call';
import type { Company } from '../../../core/company';
import { zip } from '../../../files/archives';
import { csv, type Cell } from '../../../files/spreadsheets';
import { fileOf, store } from '../../media';
import { isQuestion, rightOptions, sum, worthOf } from '../contents';
import type { Content, Level } from '../model';
import { learningOf } from '../state';
import { addContent, contentWithId } from './records';
import type { SheetPackage, SheetRow } from './sheet-package';

/**
 * Used for reading and for writing. The place in this list, plus one, is the number that `Correct`
 * uses.
 */
const ANSWERS = ['Answer 1', 'Answer 2', 'Answer 3', 'Answer 4'] as const;
/** contents.csv. `Type` is QUIZ, TEST, MANUAL_TASK or TASKBASE; the last needs a `Link`. */
const CONTENT_COLUMNS = [
  'ID',
  'Title',
  'Description',
  'Type',
  'Minutes',
  'Cover',
  'Passing score',
  'Link',
] as const;
/** items.csv. `Type` is SINGLE, MULTIPLE or MEDIA; `Correct` holds the numbers of the right answers. */
const ITEM_COLUMNS = [
  'Content ID',
  'Level',
  'Type',
  'Text',
  ...ANSWERS,
  'Correct',
  'Points',
  'Seconds',
  'File',
  'Explanation',
] as const;

/**
 * QUIZ and TEST become the same content type; isTest tells them apart afterwards.
 */
const CONTENT_TYPES = new Map<string, Content['contentType']>([
  ['QUIZ', 'TRELVA'],
  ['TEST', 'TRELVA'],
  ['MANUAL_TASK', 'MANUAL_TASK'],
  ['TASKBASE', 'TASKBASE'],
]);

type ItemRow = SheetRow<(typeof ITEM_COLUMNS)[number]>;
/**
 * Takes no file as well, so callers can hand over an empty cell's result without checking it.
 */
type Keep = (file?: Upload) => MediaDTO | undefined;

/** Makes a draft of each row, or none at all when anything is wrong. */
export async function importContents(call: Call, sheets: SheetPackage): Promise<void> {
  const keep: Keep = file => file && store(call.company, file);
  const rows = await sheets.rows('contents.csv', CONTENT_COLUMNS);
  const itemRows = await sheets.rows('items.csv', ITEM_COLUMNS);
  const ids = rows.map(row => row.required('ID'));
  const contents = rows.map((row, index) => {
    const externalId = ids[index]!;
    // Finds repeats within the sheet and ids the library already has. With the ids A, B, A the
    // third row finds its id at place 0, before its own place 2, and is refused; the first A
    // passes.
    if (ids.indexOf(externalId) < index || contentWithId(learningOf(call.company), externalId)) {
      row.refuse('ID', 'ERROR_EXISTING_CONTENT_ID');
    }
    const levels = readLevels(
      itemRows.filter(item => item.text('Content ID') === externalId),
      keep,
    );
    const minimumRequiredPoints = row.number('Passing score') ?? null;
    // A passing score may not exceed what all items together are worth: with two questions of 10
    // points, 20 passes and 25 is refused. An empty cell becomes null, counts as 0 here and so
    // passes.
    if ((minimumRequiredPoints ?? 0) > sum(levels.flatMap(level => level.itemList).map(worthOf))) {
      row.refuse('Passing score', 'ERROR_INVALID_TEST_PASSING_SCORE');
    }
    // After an unknown type is refused, a stand-by type keeps the object complete so that the
    // remaining rows are still checked. Minutes become whole seconds, 1.5 giving 90, and 0 or an
    // empty cell leaves the duration out.
    return {
      ...{ externalId, levels, minimumRequiredPoints, playAgainstOpponent: false },
      title: row.required('Title'),
      description: row.text('Description'),
      contentType:
        CONTENT_TYPES.get(row.text('Type')) ?? row.refuse('Type', 'ERROR_INVALID_VALUE') ?? 'TRELVA',
      isTest: row.text('Type') === 'TEST',
      durationInSeconds: Math.round((row.number('Minutes') ?? 0) * 60) || undefined,
      logo: keep(row.file('Cover')),
      launchUrl: row.text('Link') || undefined,
    };
  });
  // The loop above picks item rows by content, so a row with an unknown content id would otherwise
  // vanish without an error.
  itemRows
    .filter(row => !ids.includes(row.text('Content ID')))
    .forEach(row => row.refuse('Content ID', 'ERROR_INVALID_VALUE'));
  // Must stay behind every check, as each of them can still add an error.
  if (!sheets.errors.length) {
    contents.forEach(content => addContent(call, content));
  }
}

/** Their ids are given when the content is added. */
function readLevels(rows: ItemRow[], keep: Keep): Level[] {
  // A level exists through its title alone and takes the place where that title first appears.
  // Rows titled A, B, A give level A with sequence 1 and two items, and level B with sequence 2.
  return [...new Set(rows.map(row => row.required('Level')))].map((title, place) => ({
    ...{ lotId: 0, gameId: 0, title, sequence: place + 1 },
    itemList: rows
      .filter(row => row.text('Level') === title)
      .map((row, index) => ({ itemId: 0, gameId: 0, lotId: 0, sequence: index + 1, ...readItem(row, keep) })),
  }));
}

function readItem(row: ItemRow, keep: Keep): Omit<ItemPublicDTO, 'itemId' | 'gameId' | 'lotId' | 'sequence'> {
  const [type, text, file] = [row.text('Type'), row.required('Text'), keep(row.file('File'))];
  // Everything but the two question types is read as an attachment. An unknown type is refused
  // first, but still yields an item so that reading can go on.
  if (type !== 'SINGLE' && type !== 'MULTIPLE') {
    if (type !== 'MEDIA') {
      row.refuse('Type', 'ERROR_INVALID_ITEM_TYPE');
    }
    return { itemType: 'ITEM_ATTACHMENT', title: text, details: row.text('Explanation'), attachment: file };
  }
  const options = ANSWERS.map(column => row.text(column)).filter(Boolean);
  // Turns counting from 1 into places from 0: "1 3" becomes 0 and 2. Any characters that are not
  // digits separate the numbers.
  const caPoses = (row.text('Correct').match(/\d+/g) ?? []).map(number => Number(number) - 1);
  // With fewer than two answers only that error is reported. Otherwise SINGLE needs exactly one
  // right answer and MULTIPLE at least one, each pointing at a filled option; "0" becomes -1,
  // finds no option and is refused.
  if (options.length < 2) {
    row.refuse('Answer 2', 'ERROR_INVALID_NUMBER_OF_ANSWERS');
  } else if (
    !caPoses.length ||
    (type === 'SINGLE' && caPoses.length > 1) ||
    caPoses.some(index => !options[index])
  ) {
    row.refuse('Correct', 'ERROR_INVALID_NUMBER_OF_CORRECT_ANSWERS');
  }
  // A single choice keeps one place in caPos. A multiple choice keeps the places and also a flag
  // per option: "1 3" of four options gives true, false, true, false.
  return {
    ...{ question: text, options, image: file, bonus: 0, explanationAfterSubmit: row.text('Explanation') },
    ...(type === 'SINGLE'
      ? { itemType: 'ITEM_4OPT', caPos: caPoses[0] }
      : { itemType: 'ITEM_4OPT_MC', caPoses, corrects: options.map((_, index) => caPoses.includes(index)) }),
    points: row.number('Points') ?? 10,
    duration: row.number('Seconds') ?? 0,
  };
}

/** A package in the form that the import reads. */
export function exportContents(company: Company, contents: Content[]): Buffer {
  const files: Record<string, Buffer> = {};
  // Returns the path for the cell and, as a side effect, puts the file's data into `files`.
  // Nothing to pack gives an empty cell.
  const pack = (media?: MediaDTO | null) => {
    // An outside video is only an address.
    if (!media?.name) {
      return '';
    }
    // The folder named by the media's id keeps two files of the same name apart.
    const path = `media/${media.mediaUUID}/${media.name}`;
    files[path] = fileOf(company, media.mediaUUID).data;
    return path;
  };
  // The cells follow ITEM_COLUMNS from `Type` onwards; the content id and the level's title are
  // put in front later. Absent answers still take up their cells, so the columns after them do not
  // shift.
  const itemCells = (item: ItemPublicDTO): Cell[] => {
    const answers = ANSWERS.map((_, index) => item.options?.[index]);
    return isQuestion(item)
      ? [
          item.itemType === 'ITEM_4OPT' ? 'SINGLE' : 'MULTIPLE',
          item.question,
          ...answers,
          rightOptions(item)
            .map(index => index + 1)
            .join(' '),
          worthOf(item),
          item.duration,
          pack(item.image),
          item.explanationAfterSubmit,
        ]
      : ['MEDIA', item.title, ...answers, '', '', '', pack(item.attachment), item.details];
  };
  const contentRows: Cell[][] = [[...CONTENT_COLUMNS]];
  const itemRows: Cell[][] = [[...ITEM_COLUMNS]];
  for (const content of contents) {
    const {
      title,
      description,
      contentType,
      durationInSeconds = 0,
      minimumRequiredPoints,
      launchUrl,
    } = content;
    // Both sheets use this id, which is what joins items to their content when the package is read
    // again.
    const id = content.externalId || String(content.appId);
    const isNative = contentType === 'TRELVA';
    const type = isNative ? (content.isTest ? 'TEST' : 'QUIZ') : contentType;
    // The order of the cells must match CONTENT_COLUMNS. Seconds go back to minutes, so 90 becomes
    // 1.5.
    contentRows.push([
      id,
      title,
      description,
      type,
      durationInSeconds / 60,
      pack(content.logo),
      minimumRequiredPoints,
      launchUrl,
    ]);
    // Other types get a row in contents.csv but none in items.csv.
    for (const level of isNative ? content.levels : []) {
      itemRows.push(...level.itemList.map(item => [id, level.title, ...itemCells(item)]));
    }
  }
  // Comes last because `files` is complete only after every row has been built.
  return zip({ 'contents.csv': csv(contentRows), 'items.csv': csv(itemRows), ...files });
}
