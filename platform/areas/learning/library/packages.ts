/*
 * Takes zip packages of learning contents and courses in, and hands chosen contents out as one
 * zip. The three content imports and the course import share one path: upload checks the right,
 * unpacks the archive, runs the importer for its kind and sends the outcome to the caller as a
 * live message. HTML and XAPI packages each become one draft through addContent, while the sheet
 * importers read CSV files and collect their errors in a SheetPackage.
 */
import { learningOperations } from '../../../../src/app/api/learning/learning.operations';
import type { MessageDTO, MessageType } from '../../../../src/app/api/model/message-dto';
import { quizManagementOperations } from '../../../../src/app/api/quiz-management/quiz-management.operations';
import { answer, FileAnswer, type Route } from '../../../core/area';
import type { Call } from '../../../core/call';
import { refuse } from '../../../core/refusal';
import { unzip } from '../../../files/archives';
import { exportContents, importContents } from './content-package';
import { importCourse } from './course-package';
import { addContent, managedContent, managedLearning } from './records';
import { SheetPackage, type Files } from './sheet-package';

type Outcome = Pick<MessageDTO, 'status' | 'errors'>;
/**
 * The name is that of the upload without its .zip ending, for packages that carry no title of
 * their own.
 */
type Import = (call: Call, files: Files, name: string) => Outcome | Promise<Outcome>;

export const packageRoutes: Route[] = [
  ...answer(quizManagementOperations, {
    uploadHTMLUsingPOST: call => upload(call, 'HTML_QUIZ_IMPORT_FINISHED', importHtml),
    uploadXAPIUsingPOST: call =>
      call.company.enterprise.xapiEnabled
        ? upload(call, 'XAPI_QUIZ_IMPORT_FINISHED', importXapi)
        : refuse(403),
    uploadLearningContentUsingPOST: call =>
      upload(call, 'LEARNING_CONTENT_IMPORT_FINISHED', bySheets(importContents)),
    exportQuizUsingGET: call => {
      // Asked here as well as in managedContent, because a request without ids would otherwise
      // reach the export with no right checked.
      managedLearning(call);
      const contents = call.query.list('quizIds').map(id => managedContent(call, Number(id)));
      return new FileAnswer(exportContents(call.company, contents), 'application/zip', 'contents.zip');
    },
  }),
  ...answer(learningOperations, {
    uploadLearningCourseUsingPOST: call =>
      upload(call, 'LEARNING_COURSE_IMPORT_FINISHED', bySheets(importCourse)),
  }),
];

/** The request succeeds whatever the package holds; how its import ended is told over the socket. */
async function upload(call: Call, messageType: MessageType, run: Import): Promise<void> {
  managedLearning(call);
  const { name, data } = call.uploads[0] ?? refuse(400);
  const files = unpack(data);
  // An archive without files still gives a map, which is truthy, so it goes to the importer and
  // fails there for what it lacks. Only an archive that can't be read ends as
  // ERROR_EXTRACTION_FAILED.
  const outcome = files
    ? await run(call, files, name.replace(/\.zip$/i, ''))
    : { status: 'ERROR', errors: [{ filename: name, error: 'ERROR_EXTRACTION_FAILED' }] };
  call.company.live.send(call.me.userId, { messageType, ...outcome });
}

/** People often pack the folder in place of its files. */
function unpack(archive: Buffer): Files | undefined {
  try {
    // macOS adds this folder beside the packed one. Left in, it would keep the paths from sharing
    // one folder.
    const files = [...unzip(archive)].filter(([path]) => !path.startsWith('__MACOSX/'));
    const folder = /^[^/]+\//.exec(files[0]?.[0] ?? '')?.[0] ?? '';
    // The folder is cut only if every path lies in it: quiz/index.html and quiz/a.png become
    // index.html and a.png, but a readme.txt beside quiz/ leaves all paths as they are. Only the
    // outermost level goes.
    const start = files.every(([path]) => path.startsWith(folder)) ? folder.length : 0;
    return new Map(files.map(([path, data]) => [path.slice(start), data]));
  } catch {
    return undefined;
  }
}

/**
 * Turns a sheet reader into an Import. The reader returns nothing, so its outcome is known only
 * once it has finished: one noted error makes it an ERROR.
 */
function bySheets(read: (call: Call, sheets: SheetPackage) => Promise<void>): Import {
  return async (call, files) => {
    const sheets = new SheetPackage(files);
    await read(call, sheets);
    return { status: sheets.errors.length ? 'ERROR' : 'SUCCESSFUL', errors: sheets.errors };
  };
}

/**
 * The text between the first such tag and the next one, or undefined without the tag. Attributes
 * are skipped, so <name lang="en"> Till </name> gives Till.
 */
const textIn = (markup: string, tag: string) =>
  new RegExp(`<${tag}\\b[^>]*>([^<]*)<`, 'i').exec(markup)?.[1]?.trim();

function importHtml(call: Call, files: Files, name: string): Outcome {
  const entryPage = 'index.html';
  const page = files.get(entryPage)?.toString();
  // Compared with undefined, so that an empty page still counts as present.
  if (page === undefined) {
    return { status: 'ERROR_INDEX_HTML_MISSING' };
  }
  addContent(call, { contentType: 'HTML', title: textIn(page, 'title') || name, files, entryPage });
  return { status: 'SUCCESSFUL' };
}

function importXapi(call: Call, files: Files, name: string): Outcome {
  const manifest = files.get('tincan.xml')?.toString();
  if (manifest === undefined) {
    return { status: 'ERROR_TINCAN_XML_MISSING' };
  }
  const entryPage = textIn(manifest, 'launch') ?? '';
  // The launch text must match a path in the package exactly, after the outer folder has been cut.
  if (!files.has(entryPage)) {
    return { status: 'ERROR_INVALID_TINCAN_XML' };
  }
  addContent(call, { contentType: 'XAPI', title: textIn(manifest, 'name') || name, files, entryPage });
  return { status: 'SUCCESSFUL' };
}
