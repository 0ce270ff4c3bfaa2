import { randomUUID } from 'node:crypto';
import type { QuizPlayDetailsDTO } from '../../../../src/app/api/model/quiz-play-details-dto';
import { stateOf, type Company } from '../../../core/company';
import { seedMedia } from '../../media';
import type { Content } from '../model';

/** A frame carries no token, so whoever knows a content's address may read it. That is why it can't be guessed. */
const uuidsOf = stateOf(() => new Map<number, string>());

function uuidOf(company: Company, { appId }: Content): string {
  const uuid = uuidsOf(company).get(appId) ?? randomUUID();
  uuidsOf(company).set(appId, uuid);
  return uuid;
}

export function contentIdOf(company: Company, uuid: string): number | undefined {
  return [...uuidsOf(company)].find(([, known]) => known === uuid)?.[0];
}

/** On the server's own host name: another origin than the client's and than every company's. */
export function addressOf(company: Company, content: Content, file: string): string {
  return `http://localhost:${company.port}/sites/${company.id}/contents/${uuidOf(company, content)}/${file}`;
}

/** Its package, the address that its author gave, or the stand-in for another provider's page. */
export function launchUrlOf(company: Company, content: Content): string | undefined {
  const standIn = { LTI: 'lti-tool', TASKBASE: 'external-task' }[content.contentType as string];
  const page = content.entryPage ?? (content.launchUrl ? undefined : standIn);
  return page ? addressOf(company, content, page) : content.launchUrl;
}

/** What the player needs beside the launch address to show an HTML content. */
export function frameDetails(company: Company, content: Content): Partial<QuizPlayDetailsDTO> {
  const voices = Object.entries(content.narration ?? {});
  return content.contentType === 'HTML' && content.files
    ? {
        learningContentUUID: uuidOf(company, content),
        narrationAudio: Object.fromEntries(
          voices.map(([voice, file]) => [voice, seedMedia(company, file).url ?? '']),
        ),
      }
    : {};
}
