/*
 * Checks how a user's changes are put on top of a record that others may have saved meanwhile. The
 * first table tries the single rules, each with the value as opened, as edited and as stored now.
 * The second part adds earlier attempts whose outcome is uncertain, first with `mergeTries` alone,
 * then by running the same story through `EditedForm` and `saveOnTop`, which have to agree.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { FormGroup } from '@angular/forms';
import { formControl } from '@app/shared/forms/field/form-control';
import { ShareTargetSelection, mergeTargets } from '@app/shared/pickers/share-target/share-target-form';
import { Observable, lastValueFrom, of, throwError } from 'rxjs';
import { EditedForm } from './edited-form';
import { Merge, entries, fields, mergeTries, ordered, whole } from './merge';
import { saveOnTop } from './save-on-top';

const day = (date: string) => new Date(date);
const file = new File(['x'], 'logo.png');
const option = (name: string, text: string) => ({ name, text });

/**
 * Hides TypeScript's built-in `Record` within this file.
 */
interface Record {
  title?: string;
  questions?: string[];
  start?: Date;
  end?: Date;
}
/**
 * Start and end are merged as one: taking each by itself could join a start of 10 January with a
 * colleague's end of 5 January.
 */
const mergeRecords = fields<Record>({}, ['start', 'end']);
const mergeTags = entries<string>();
const mergeLetters = ordered<string>(letter => letter);
/**
 * Recognised by name, so an option whose text has changed is still the same entry and not one
 * removed and one added.
 */
const mergeOptions = entries<ReturnType<typeof option>>(({ name }) => name);

/**
 * The empty case needs its own branch: splitting '' gives one empty text, which `Number` would
 * turn into the id 0.
 */
const ids = (list: string) => (list ? list.split(' ').map(Number) : []);
const audience = (target: string, teams = '', users = ''): ShareTargetSelection => ({
  target,
  teams: ids(teams).map(teamId => ({ teamId, name: `Team ${teamId}` })),
  users: ids(users).map(userId => ({ userId, screenName: `User ${userId}` })),
});

describe('changes on top of what a colleague has saved', () => {
  // Checks that the four values fit the rule, then forgets their type, so that rows of different
  // types go into one table.
  const row = <Value>(name: string, merge: Merge<Value>, ...values: [Value, Value, Value, Value]) =>
    [name, merge, ...values] as [string, Merge<unknown>, unknown, unknown, unknown, unknown];

  // Read a row as two sets of changes from the same start. For the list from which both have
  // taken, 'abc' became 'bcm' here and 'ab' there: the user dropped a and added m, the colleague
  // dropped c, so 'bm' is sent. Where both changed the same single value, the user's wins. A blank
  // at the end, or '' instead of undefined, is no change.
  it.each([
    // What it is about, the rule, as opened, as edited, as stored now, and what is sent.
    row('a field that only the user changed', whole, 'Tea', 'Chai', 'Tea', 'Chai'),
    row('a field that both changed', whole, 'Tea', 'Chai', 'Matcha', 'Chai'),
    row('a text that was typed and changed back', whole, 'Tea', 'Tea ', 'Matcha', 'Matcha'),
    row<string | undefined>('a field that was emptied', whole, 'Tea', '', 'Tea', ''),
    row<string | undefined>('a field that was empty and still is', whole, undefined, '', 'Tea', 'Tea'),
    row<object>(
      'a new picture',
      whole,
      { mediaUUID: 'a' },
      { imageFile: file },
      { mediaUUID: 'b' },
      { imageFile: file },
    ),
    row(
      'each field by itself, and an ordered list whole',
      mergeRecords,
      { title: 'Tea', questions: ['a', 'b'] },
      { title: 'Tea', questions: ['b', 'a'] },
      { title: 'Chai', questions: ['a', 'b', 'c'] },
      { title: 'Chai', questions: ['b', 'a'] },
    ),
    row(
      'a period, of which each has changed one end',
      mergeRecords,
      { start: day('2026-01-01'), end: day('2026-01-31') },
      { start: day('2026-01-10'), end: day('2026-01-31') },
      { start: day('2026-01-01'), end: day('2026-01-05') },
      { start: day('2026-01-10'), end: day('2026-01-31') },
    ),
    row(
      'a set to which both have added',
      mergeTags,
      ['a', 'b'],
      ['a', 'b', 'c'],
      ['a', 'b', 'd'],
      ['a', 'b', 'd', 'c'],
    ),
    row('a set from which both have taken', mergeTags, ['a', 'b', 'c'], ['b', 'c'], ['a', 'b'], ['b']),
    row(
      'an entry that was changed here, and one that was changed there',
      mergeOptions,
      [option('hint', 'x'), option('tone', 'x')],
      [option('hint', 'mine'), option('tone', 'x')],
      [option('hint', 'x'), option('tone', 'theirs')],
      [option('hint', 'mine'), option('tone', 'theirs')],
    ),
    row('a list to which both have added', mergeLetters, [...'ab'], [...'bam'], [...'abt'], [...'bamt']),
    row('a list from which both have taken', mergeLetters, [...'abc'], [...'bcm'], [...'ab'], [...'bm']),
    row('a list in which each changed another', mergeLetters, [...'abc'], [...'mbc'], [...'atc'], [...'mtc']),
    row('a list in which both changed the same', mergeLetters, [...'ab'], [...'mb'], [...'tb'], [...'mbt']),
    row('a list in which two are alike', mergeLetters, [...'aa'], [...'aam'], [...'aat'], [...'aamt']),
    row('a list that only a colleague reordered', mergeLetters, [...'ab'], [...'ab'], [...'ba'], [...'ba']),
    row(
      'an entry that was changed here and taken out there',
      ordered<ReturnType<typeof option>>(({ name }) => name),
      [option('hint', 'x'), option('tone', 'x')],
      [option('hint', 'mine'), option('tone', 'x')],
      [],
      [option('hint', 'mine')],
    ),
    row(
      'an audience from which a team was taken meanwhile',
      mergeTargets,
      audience('TEAMS', '1 2'),
      audience('TEAMS', '1 2 3'),
      audience('TEAMS', '2'),
      audience('TEAMS', '2 3'),
    ),
    row(
      'an audience that is now everybody',
      mergeTargets,
      audience('TEAMS', '1'),
      audience('TEAMS', '1', '7'),
      audience('ENTERPRISE'),
      audience('ENTERPRISE'),
    ),
    row(
      'an audience whose last teams were taken by two',
      mergeTargets,
      audience('TEAMS', '1 2'),
      audience('TEAMS', '1'),
      audience('TEAMS', '2'),
      audience(''),
    ),
    row(
      'a first team beside a colleague who took the last',
      mergeTargets,
      audience('TEAMS', '1'),
      audience('TEAMS', '1 2'),
      audience(''),
      audience('TEAMS', '2'),
    ),
  ])('%s', (_, merge, opened, edited, stored, sent) => {
    expect(merge(opened, edited, stored)).toEqual(sent);
  });
});

describe('changes that were sent before, perhaps without an answer', () => {
  // The versions are the value as opened, then each attempt, the current one last. In the first
  // row b was sent and has arrived, so going back to 'a' must remove it from 'abt', while the
  // colleague's t stays. In the third row b is not in the stored 'at', so it is added again
  // together with c.
  it.each([
    ['one that is taken back', ['a', 'ab', 'a'], 'abt', 'at'],
    ['one that was taken back without success', ['a', 'ab', 'a', 'a'], 'ab', 'a'],
    ['one that never arrived', ['a', 'ab', 'abc'], 'at', 'atbc'],
  ])('%s', (_, versions, stored, sent) => {
    const [opened = [], ...later] = versions.map(letters => [...letters]);
    expect(mergeTries(mergeTags, [opened, ...later], [...stored])).toEqual([...sent]);
  });

  // A refused change was surely not stored, so going back to 'Tea' is no change and the
  // colleague's 'Matcha' stays. After a 500 or 503, 'Chai' may have been stored, so 'Tea' has to
  // be sent to undo it.
  it.each([
    ['stays a colleague’s when the server had refused the change', 400, 'Tea', 'Matcha'],
    ['stays a colleague’s who had changed it before that, too', 400, 'Oolong', 'Matcha'],
    ['is changed back when the change may have arrived', 503, 'Tea', 'Tea'],
    ['is changed back when the server broke down over it', 500, 'Tea', 'Tea'],
  ])('a title that is taken back %s', async (_, status, meanwhile, expected) => {
    const failure = new HttpErrorResponse({ status });
    const form = new FormGroup({ title: formControl('') });
    const edited = new EditedForm(form);
    edited.open({ title: 'Tea' });
    form.setValue({ title: 'Chai' });
    // With 'Oolong' stored here, a refusal must bring back 'Tea' as the opened value. If 'Oolong'
    // counted as opened, the later 'Tea' would look like a change and overwrite 'Matcha'.
    edited.takeOver({ title: meanwhile });
    // `fail` throws the failure on after noting it, so a caller still gets to handle it.
    expect(() => edited.fail(failure)).toThrow();
    form.setValue({ title: 'Tea' });
    edited.takeOver({ title: 'Matcha' });

    // Both saves get this same object, and the result of the second depends on how the first one
    // failed.
    const opened = { title: 'Tea' };
    const save = (title: string, stored: string, send: (value: { title: string }) => Observable<unknown>) =>
      lastValueFrom(
        saveOnTop({ opened, edited: { title }, read: () => of({ title: stored }), merge: fields(), send }),
      );
    await expect(save('Chai', meanwhile, () => throwError(() => failure))).rejects.toBe(failure);
    // `of` plays a server that echoes what it receives, so the second save returns the very value
    // that was sent.
    expect([form.value, await save('Tea', 'Matcha', of)]).toEqual([{ title: expected }, { title: expected }]);
  });
});
