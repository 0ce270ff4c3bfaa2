/*
 * Checks which content types count as JSON and which type is chosen from a list.
 */
import { Configuration } from './configuration';

describe('Configuration', () => {
  // "application/jsonx" makes sure that the pattern is tied to the end of the subtype, and null
  // stands for an answer without a content type.
  it.each([
    ['application/json; charset=UTF-8', true],
    ['APPLICATION/JSON', true],
    ['application/vnd.api+json', true],
    ['application/json-patch+json', true],
    ['text/json', false],
    ['application/jsonx', false],
    ['text/plain', false],
    [null, false],
  ])('takes %s for JSON: %s', (mime, expected) => {
    expect(new Configuration().isJsonMime(mime)).toBe(expected);
  });

  it('prefers JSON among the answer types, else takes the first', () => {
    const configuration = new Configuration();
    expect(configuration.selectHeaderAccept(['text/html', 'application/json'])).toBe('application/json');
    expect(configuration.selectHeaderAccept(['text/plain', 'image/png'])).toBe('text/plain');
    // An empty list leaves nothing to choose, so no type comes back.
    expect(configuration.selectHeaderAccept([])).toBeUndefined();
  });
});
