/*
 * Answers for contents that play inside a frame. The API routes check the caller's own content and
 * then redirect to its page or hand out a signed LTI launch. The routes under `SITE` serve those
 * pages and find the content by the uuid in the path alone. The uuid from `addressOf` is thus what
 * links the two halves.
 */
import { readFile } from 'node:fs/promises';
import { learningContentAnnotationsOperations } from '../../../../src/app/api/learning-content-annotations/learning-content-annotations.operations';
import { quizLogicOperations } from '../../../../src/app/api/quiz-logic/quiz-logic.operations';
import { FileAnswer, Redirect, answer, route, type ControlActions } from '../../../core/area';
import type { Call } from '../../../core/call';
import { refuse } from '../../../core/refusal';
import { escape } from '../../../files/documents';
import { mimeOf } from '../../../files/types';
import { ownContent } from '../learner';
import type { Content } from '../model';
import { EXTERNAL_TASK, LTI_TOOL, page } from '../seed/pages';
import { learningOf } from '../state';
import { addressOf, contentIdOf } from './addresses';
import { annotationRoutes } from './annotations';
import { isSignedLaunch, ltiLaunch } from './lti';

const SITE = '/sites/:company/contents/:uuid';
/** Where `tools/frame.js` leaves the host page and its scripts. */
const FRAME_FILES = new URL('../../../../.cache/content-frame/', import.meta.url);
/**
 * No content has to hold this file: `readPage` makes it from `index.html` at each request.
 */
const PRINTABLE_COPY = 'marlune-print.html';
/**
 * Tells the embedding page that the copy has loaded, then prints once that page, and no other
 * window, asks for it.
 */
const PRINT_SCRIPT = `<script>
  addEventListener('message', ({ source, data }) => source === parent && data === 'TRIGGER_PRINT' && print());
  parent.postMessage('{"key":"MARLUNE_IFRAME_LOADED"}', '*');
</script>`;

/** Contents that play in a frame: their pages, and what people note in them. */
export const frameRoutes = [
  ...annotationRoutes,
  ...answer(learningContentAnnotationsOperations, {
    getLearningContentForAnnotationUsingGET: call =>
      leadTo(call, contentIdOf(call.company, call.text('learningContentUUID')), 'marlune-frame.html'),
  }),
  ...answer(quizLogicOperations, {
    printHtmlContentUsingGET: call => leadTo(call, call.id('appId'), PRINTABLE_COPY),
    getLtiLaunchUsingGET: call => ltiLaunch(call, ownContent(call, call.id('appId'))),
  }),
  route('GET', `${SITE}/*`, readPage, true),
  route(
    'GET',
    `${SITE}/external-task`,
    call => html(page(escape(siteContent(call).title), EXTERNAL_TASK)),
    true,
  ),
  route('POST', `${SITE}/lti-tool`, launchTool, true),
];

/**
 * The new Map replaces all the files that the content had. Its uuid hangs on its id, so the
 * address stays, and the printable copy shows the new text too.
 */
export const frameControl: ControlActions = {
  /** An HTML content gets another text. */
  article: (company, { contentId, body }: { contentId: number; body: string }) =>
    void Object.assign(learningOf(company).contents.get(contentId) ?? refuse(404), {
      files: new Map([['index.html', Buffer.from(page('Article', body))]]),
    }),
};

/**
 * An unknown uuid arrives as undefined and ends in a 404, as does a content that isn't HTML.
 */
function leadTo(call: Call, contentId: number | undefined, file: string): Redirect {
  const content = ownContent(call, contentId ?? refuse(404));
  return content.contentType === 'HTML' ? new Redirect(addressOf(call.company, content, file)) : refuse(404);
}

function siteContent({ company, text }: Call): Content {
  return learningOf(company).contents.get(contentIdOf(company, text('uuid')) ?? refuse(404)) ?? refuse(404);
}

async function readPage(call: Call): Promise<FileAnswer> {
  const { files } = siteContent(call);
  const name = call.text('*');
  if (name === PRINTABLE_COPY) {
    return html(String(files?.get('index.html') ?? refuse(404)) + PRINT_SCRIPT);
  }
  // Just these three names are read from disk. Any other name is only a key in the content's own
  // files, so a path in the request can't reach the file system.
  const data = /^marlune-(frame\.html|annotation\.js|search\.js)$/.test(name)
    ? await readFile(new URL(name, FRAME_FILES))
    : files?.get(name);
  return new FileAnswer(data ?? refuse(404), mimeOf(name));
}

function launchTool(call: Call): FileAnswer {
  // Comes before any posted field is shown.
  if (!isSignedLaunch(call, siteContent(call))) {
    refuse(401);
  }
  // A launch for somebody without an email sends an empty one, and `||` then falls back to the
  // user id. Posted text is escaped before it enters the page.
  const learner = escape(call.field('lis_person_contact_email_primary') || call.field('user_id'));
  return html(page(escape(call.field('resource_link_title')), `<p>Signed in as ${learner}.</p>${LTI_TOOL}`));
}

const html = (text: string) => new FileAnswer(Buffer.from(text), mimeOf('page.html'));
