/*
 * Lists, creates, changes and deletes the links of a company. Requests reach the stored map
 * through all, which also checks the enterprise id, and found adds the lookup of a single link.
 * Reading needs no right, while save and delete ask for one. The map keeps insertion order, and
 * the list builds on that for its order by age.
 */
import { enterprisesOperations } from '../../../src/app/api/enterprises/enterprises.operations';
import type { WeblinkDTO } from '../../../src/app/api/model/weblink-dto';
import { answer, type Area } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf } from '../../core/company';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import { record, seedMedia } from '../media';
import { weblinkSeeds } from './seed';

/** The oldest first. */
const linksOf = stateOf(
  company =>
    new Map<number, WeblinkDTO>(
      weblinkSeeds(company).map(([linkText, url, description, picture], index) => {
        // Seeded ids follow the position in the seed: the first link is 801, the second 802.
        const id = 801 + index;
        return [
          id,
          { id, url, linkText, description, logo: picture ? seedMedia(company, picture) : undefined },
        ];
      }),
    ),
);

/** The company's links: everybody reads them, who manages the company keeps them. */
export const weblinks: Area = {
  routes: answer(enterprisesOperations, {
    getWeblinksUsingGET: call => {
      const { query } = call;
      // The spread makes a new array, so sort and reverse below leave the map in its order.
      const links = [...all(call).values()].filter(({ linkText, url, description }) =>
        matches(query.text('filterString'), linkText, url, description),
      );
      if (query.text('sortField') === 'LINK_TEXT') {
        // A link without a text is sorted by its address.
        links.sort((a, b) => (a.linkText || a.url).localeCompare(b.linkText || b.url));
      }
      // Any order but 'ASC' reverses the list, so by default the newest link comes first.
      return query.page(query.text('sortOrder') === 'ASC' ? links : links.reverse());
    },
    getWeblinkUsingGET: found,
    createWeblinkUsingPOST: call => save(call, call.company.newId()),
    // found answers 404 for an unknown id, so an update cannot create a link.
    updateWeblinkUsingPOST: call => save(call, found(call).id),
    deleteWeblinkUsingPOST: call => {
      call.needs('manage:enterprise');
      all(call).delete(found(call).id);
    },
  }),
};

function all({ company, id }: Call): Map<number, WeblinkDTO> {
  return id('enterpriseId') === company.enterprise.enterpriseId ? linksOf(company) : refuse(404);
}

function found(call: Call): WeblinkDTO {
  return all(call).get(call.id('weblinkId')) ?? refuse(404);
}

function save(call: Call, id: number): void {
  call.needs('manage:enterprise');
  const { url = '', linkText, description, logo } = call.body<WeblinkDTO>();
  if (!url.trim()) {
    refuse(400);
  }
  // The whole link is replaced: a description or logo left out of the request is gone. Setting an
  // existing id keeps its place in the map, so an edited link does not become the newest.
  all(call).set(id, { id, url, linkText, description, logo: logo && record(call.company, logo.mediaUUID) });
}
