import { perCompany } from '../../core/company';

/** What the search finds in the learning and streams areas. */
interface LibrarySeed {
  contents: { id: number; title: string; description: string; moduleId?: number; moduleName?: string }[];
  streamPosts: { id: number; title: string; message: string; stream: { id: number } }[];
}

const harbourpine: LibrarySeed = {
  contents: [
    {
      id: 911,
      title: 'Welcome and food safety',
      description: 'Clean hands, cold milk, dated labels.',
      moduleId: 901,
      moduleName: 'Espresso fundamentals',
    },
    {
      id: 912,
      title: 'Beans, roasts and storage',
      description: 'Why the hopper is never the place to keep coffee.',
      moduleId: 901,
      moduleName: 'Espresso fundamentals',
    },
    {
      id: 913,
      title: 'Dialling in the grinder',
      description: 'Dose, yield and time for the winter blend.',
      moduleId: 901,
      moduleName: 'Espresso fundamentals',
    },
    { id: 914, title: 'Milk and more', description: 'A quick quiz about milk, oat and winter drinks.' },
  ],
  streamPosts: [
    {
      id: 951,
      title: 'Brewing at altitude',
      message: '<p>Water boils at 93 °C in Arosa. What that does to a winter filter coffee.</p>',
      stream: { id: 940 },
    },
  ],
};

const bergblick: LibrarySeed = {
  contents: [
    {
      id: 915,
      title: 'Sicher vom Bett in den Stuhl',
      description: 'Mobilisieren zu zweit.',
      moduleId: 902,
      moduleName: 'Sicher mobilisieren',
    },
  ],
  streamPosts: [],
};

export const librarySeed = perCompany({ harbourpine, bergblick });
