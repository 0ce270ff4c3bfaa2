/*
 * Tells the client where the pages of the survey add-on are, serves those pages, and lists a
 * company's add-on surveys. Both the endpoints and the surveys get their links from addressOf,
 * which points back to the route '/add-on/:title' here, and that route has pageOf build the HTML
 * from the title alone. No list of titles is checked: whatever title stands in the path gets a
 * page.
 */
import type { RavlexSurveyDTO } from '../../../src/app/api/model/ravlex-survey-dto';
import { ravlexManagementOperations } from '../../../src/app/api/ravlex-management/ravlex-management.operations';
import { answer, FileAnswer, route, type Area } from '../../core/area';
import type { Company } from '../../core/company';
import { escape } from '../../files/documents';
import { addOnSurveySeeds } from './seed';

/** The survey add-on: a product of its own whose pages the client shows in a frame. */
export const surveyAddOn: Area = {
  routes: [
    ...answer(ravlexManagementOperations, {
      getRavlexManagementApiEndpointsUsingGET: ({ company, needs }) => {
        needs('manage:ravlex_surveys', 'manage:own_ravlex_surveys');
        const page = (title: string) => addressOf(company, title);
        return {
          myAssessmentsEndpointUrl: page('My assessments'),
          questionnairesEndpointUrl: page('Questionnaires'),
          profilesEndpointUrl: page('Profiles'),
          surveysEndpointUrl: page('Surveys'),
          reportsEndpointUrl: page('Reports'),
          userManagementEndpointUrl: page('User management'),
          settingsEndpointUrl: page('Settings'),
          supportEndpointUrl: page('Support'),
        };
      },
    }),
    route(
      'GET',
      '/add-on/:title',
      ({ text }) => new FileAnswer(pageOf(text('title')), 'text/html; charset=utf-8'),
      true,
    ),
  ],
};

/** The add-on's surveys that stand in everybody's feed. */
export function addOnSurveys(company: Company): RavlexSurveyDTO[] {
  const surveys = company.enterprise.ravlexEnabled ? addOnSurveySeeds(company) : [];
  // The link comes from the name, so renaming a survey changes its address.
  return surveys.map(survey => ({ ...survey, link: addressOf(company, survey.name) }));
}

/**
 * Encoding keeps a title in one path segment: 'My assessments' becomes /add-on/My%20assessments,
 * and a slash would become %2F.
 */
function addressOf({ origin }: Company, title: string): string {
  return `${origin}/add-on/${encodeURIComponent(title)}`;
}

/**
 * The title comes from the address, hence the escaping in both places.
 */
function pageOf(title: string): Buffer {
  return Buffer.from(
    `<!doctype html><title>${escape(title)}</title><body style="font:16px system-ui;padding:32px;max-width:40em">` +
      `<h1>${escape(title)}</h1><p>This page belongs to the survey add-on.</p>`,
  );
}
