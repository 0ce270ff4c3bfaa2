/*
 * Holds the stream posts that each company starts with, one for harbourpine and none for
 * bergblick, and hands both sets to perCompany.
 */
import { perCompany } from '../../core/company';

/** What the search finds in the streams area. */
interface LibrarySeed {
  streamPosts: { id: number; title: string; message: string; stream: { id: number } }[];
}

const harbourpine: LibrarySeed = {
  streamPosts: [
    {
      id: 951,
      title: 'Brewing at altitude',
      message: '<p>Water boils at 93 °C in Arosa. What that does to a winter filter coffee.</p>',
      stream: { id: 940 },
    },
  ],
};

/**
 * An empty list, not a missing one, because LibrarySeed requires streamPosts.
 */
const bergblick: LibrarySeed = {
  streamPosts: [],
};

export const librarySeed = perCompany({ harbourpine, bergblick });
