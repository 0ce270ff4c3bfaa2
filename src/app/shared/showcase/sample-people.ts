/*
 * Makes up people and teams and can put them in place of server answers. The lists are computed
 * once when the module loads, by repeating a few names and titles over a running index. A call to
 * answerWithSamplePeople then overrides four search and list operations on the injected API
 * services, so that code using those instances gets filtered pages of the samples without knowing
 * it. The call must happen in an injection context, such as a constructor, because it uses inject.
 */
import { inject } from '@angular/core';
import { delay, of } from 'rxjs';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import { UsersApiService } from '@app/api/users/users-api.service';

/**
 * Six names, each a first and a last name with one space between. The table showcase splits them
 * at that space, so a name of three words would lose its last part there.
 */
export const NAMES = [
  'Nina Baumann',
  'Luca Bianchi',
  'Marc Dubois',
  'Sofia Ferreira',
  'Clara Hoffmann',
  'Jonas Keller',
];
/**
 * The last entry is long on purpose of layout: it shows how a list copes with a name that hardly
 * fits. The entries are repeated over the 45 teams below.
 */
const TEAMS = ['Harbour café', 'Roastery', 'Logistics', 'Shop managers of the whole northern region'];

/**
 * Ten thousand users, enough to show how lists behave at length. The index is part of the name, so
 * each is unique although only six names are used: user 4 is "Clara Hoffmann 4". The remainders
 * mix the states: every third user, from 0 on, has no title, users 4, 9, 14 and so on are guests,
 * and users 6, 13, 20 and so on are out of office. The cycles differ in length, so the states turn
 * up in many combinations; user 6 has no title and is out of office, too.
 */
export const SAMPLE_USERS = Array.from({ length: 10_000 }, (_, index) => ({
  userId: index,
  id: index,
  screenName: `${NAMES[index % NAMES.length]} ${index}`,
  name: `${NAMES[index % NAMES.length]} ${index}`,
  title: index % 3 ? 'Barista' : undefined,
  role: UserProfileDTO.RoleEnum[index % 5 === 4 ? 'GUEST_USER' : 'USER'],
  isOutOfOffice: index % 7 === 6,
}));
/**
 * With 20 to a page, 45 teams make three pages, the last with 5. The index again makes the names
 * unique, as in "Roastery 1" and "Roastery 5".
 */
const teams = Array.from({ length: 45 }, (_, index) => ({
  teamId: index,
  name: `${TEAMS[index % TEAMS.length]} ${index}`,
}));

/** Lets the choices of people and teams work without a server, also in dialogs. */
export function answerWithSamplePeople(): void {
  // Cuts one page of 20 out of a list and delivers it after 100 ms, like a quick server. Pages
  // count from 0, and an omitted page means the first. Past the end the slice is empty and not an
  // error, so page 3 of the 45 teams gives an empty array.
  const page = <Item>(items: Item[], page = 0) =>
    of(items.slice(page * 20, (page + 1) * 20)).pipe(delay(100));
  // Finds part anywhere in the text, ignoring case. An omitted part falls back to the default and
  // matches, so a search without a term returns the whole list.
  const holds = (text: string, part = '') => text.toLowerCase().includes(part.toLowerCase());

  // inject returns the instance that others in the same injector also get, so the replaced
  // operations apply to all of them, dialogs included, and stay in place as long as that instance
  // lives.
  replace(inject(TeamsApiService), {
    // Arguments are picked by position. With name taken out first, rest[7] is the ninth argument
    // of the call, here used as the page number. If the signature of the operation changes, this
    // index has to follow it.
    getListTeamsSearchSimpleUsingGET: (name: string, ...rest: number[]) =>
      page(
        teams.filter(team => holds(team.name, name)),
        rest[7],
      ),
    // Gives each team 30 members, beginning at the user whose index equals the teamId. Team 3 has
    // the users 3 to 32: page 0 holds 3 to 22 and page 1 the remaining 10. Neighbouring teams
    // therefore share most of their members.
    getTeamMembersUsingGET: (teamId: number, number: number) =>
      page(SAMPLE_USERS.slice(teamId, teamId + 30), number),
  });
  // Must run in the same injection context as the replacement above, so nothing asynchronous may
  // come between the two.
  replace(inject(UsersApiService), {
    // Here the search term is the fifth argument and the page the ninth. The odd type, string and
    // number at once, lets each element pass as either without a cast; it describes no real value.
    getListUsersSearchSimpleUsingGET: (...args: (string & number)[]) =>
      page(
        SAMPLE_USERS.filter(user => holds(user.screenName, args[4])),
        args[8],
      ),
  });
}

/**
 * Overrides methods on one existing object, not on its class. The new functions become properties
 * of the instance itself and hide the methods of the same name on the prototype, so other
 * instances and all other operations stay as they were.
 */
function replace(service: object, operations: object): void {
  // The keys are the names of the operations to override. They are not checked against the
  // service, since both parameters are plain objects; a misspelt key would add an unused property
  // and leave the real operation in place.
  for (const [name, value] of Object.entries(operations)) {
    // configurable allows the same property to be defined again. Without it, a second call of
    // answerWithSamplePeople on the same service would throw, as it brings new function objects.
    // The property isn't writable, so a plain assignment can't change it.
    Object.defineProperty(service, name, { value, configurable: true });
  }
}
