import { getPostLogoType } from './post-logo';
import { getPostSuccessMessageKey } from './post-success-message';

describe('what the editors of posts share', () => {
  it.each([
    [5, '2026-03-01', true, 'scheduled_post_updated_successfully'],
    [5, null, true, 'scheduled_post_updated_successfully'],
    [undefined, null, true, 'post_scheduled_successfully'],
    [5, null, false, 'post_updated_successfully'],
    [5, '2026-03-01', false, 'post_created_successfully'],
    [undefined, null, false, 'post_created_successfully'],
  ])('says of post %s, planned for %s, now planned %s: %s', (id, loaded, isScheduled, key) => {
    expect(getPostSuccessMessageKey(id, loaded, isScheduled)).toBe(key);
  });

  it.each([
    ['logo', 'logo', 'me', 'COMPANY'],
    ['me', 'logo', 'me', 'PROFILE'],
    ['both', 'both', 'both', 'COMPANY'],
    ['other', undefined, undefined, 'OTHERS'],
  ])('knows whose picture %s is', (image, companyLogo, profileImage, type) => {
    expect(getPostLogoType(image, companyLogo, profileImage)).toBe(type);
  });
});
