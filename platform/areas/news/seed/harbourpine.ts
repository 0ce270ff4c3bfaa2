/*
 * Supplies the English sample posts of a coffee company, as data that seedPosts turns into posts.
 * Between them the entries cover the cases the feed has to show: pinned, translated, commented,
 * limited to teams, closed to comments, planned and deleted. A generated series of weekly posts
 * makes the list long. People, teams and files are referred to by name and have to match the
 * company's own data, and times are hours before the present.
 */
import type { NewsSeed } from '.';

/**
 * Split at a comma followed by a space, so no name may contain one. Each of the twelve shops
 * yields two posts, 24 in all. The first is praised 16 days ago with 60 likes, the last 93 days
 * ago with 27. Its roast plan is three days older each time, and the plans run from week 50 with
 * batch 600 down to week 39 with batch 468. The likes reach 0 at index 20; beyond that they would
 * turn negative, and the slice in seedPosts would then cut from the end instead of limiting the
 * number.
 */
const SHOPS =
  'Zurich station, Basel Rhine, Geneva Plainpalais, Bern old town, Lucerne quay, Lausanne Flon, Winterthur, St. Gallen, Zug, Lugano lake, Fribourg, Chur'.split(
    ', ',
  );

/** What comes back week after week, long enough for people to scroll. */
const weekly: NewsSeed[] = SHOPS.flatMap((shop, index) => [
  {
    by: 'Nina Baumann',
    hoursAgo: 24 * (16 + index * 7),
    title: `Shop of the week: ${shop}`,
    message: `${shop} had the happiest guests last week, and the shortest queue at half past seven. Cake is on its way to you.`,
    tags: ['Shops', 'Thank you'],
    likes: 60 - index * 3,
  },
  {
    by: 'Luca Bianchi',
    to: ['Roastery team'],
    hoursAgo: 24 * (19 + index * 7),
    title: `Roast plan, week ${50 - index}`,
    message: `We roast the house blend on Monday and Thursday, decaf on Tuesday and the single origins on Wednesday. Batch ${(50 - index) * 12} goes to the web shop.`,
    tags: ['Roastery'],
    likes: 6,
  },
]);

/**
 * Ids follow the position, so the order matters even though the feed sorts by time. Twelve entries
 * come first, the weekly ones fill index 12 to 35, and the two deleted posts take 36 and 37;
 * another shop would move these two by two places. Comments stand oldest first and have fewer
 * hours than their post, or they would precede it: 1.8 under a post of 2 hours comes 12 minutes
 * after it. The second value in deleted is also in hours, so 100 and 96 mean a post removed after
 * four hours.
 */
export const harbourpine: NewsSeed[] = [
  {
    by: 'Nina Baumann',
    hoursAgo: 2,
    title: 'New opening hours from 4 January',
    message:
      '<p>All shops open at 7:00 on weekdays through the winter. Please check your rota before Friday and tell your shop lead if a shift no longer works for you.</p>',
    tags: ['Opening hours', 'Shops'],
    pinned: true,
    markAsReadEnabled: true,
    likes: 42,
    readers: 118,
    comments: [
      ['Jonas Keller', 'Does this also apply to the station shop? We already open at 6:30.', 1.8],
      ['Nina Baumann', 'Zurich station keeps 6:30. Thanks for asking!', 1.7],
      ['Amélie Laurent', 'Plainpalais is ready.', 1.5],
      ['Hannah Vogel', 'I will move the early trainings to 8:00 then.', 1.4],
      ['Ivo Wyss', 'Machines in Basel and Zug are serviced before that date.', 1.2],
      ['Sofia Ferreira', 'The website and the doors get the new hours on 3 January.', 1],
      ['Luca Bianchi', 'Deliveries will leave the roastery half an hour earlier.', 0.8],
      ['Jonas Keller', 'Perfect, thanks.', 0.5],
    ],
    translations: {
      de: [
        'Neue Öffnungszeiten ab 4. Januar',
        '<p>Alle Läden öffnen im Winter werktags um 7:00 Uhr. Bitte prüfen Sie Ihren Dienstplan bis Freitag und sagen Sie Ihrer Ladenleitung, wenn eine Schicht für Sie nicht mehr passt.</p>',
      ],
      fr: [
        'Nouveaux horaires dès le 4 janvier',
        '<p>Cet hiver, toutes les boutiques ouvrent à 7h00 en semaine. Vérifiez votre planning avant vendredi et prévenez votre responsable si un horaire ne vous convient plus.</p>',
      ],
      it: [
        'Nuovi orari dal 4 gennaio',
        '<p>In inverno tutti i negozi aprono alle 7:00 nei giorni feriali. Controllate i turni entro venerdì e avvisate il responsabile se un turno non va più bene.</p>',
      ],
      pt: [
        'Novos horários a partir de 4 de janeiro',
        '<p>No inverno, todas as lojas abrem às 7h nos dias úteis. Confira sua escala até sexta-feira e avise o responsável se algum turno não servir mais.</p>',
      ],
      es: [
        'Nuevo horario a partir del 4 de enero',
        '<p>En invierno, todas las tiendas abren a las 7:00 entre semana. Revise su turno antes del viernes y avise a su responsable si ya no le conviene.</p>',
      ],
    },
  },
  {
    by: 'Luca Bianchi',
    to: ['Roastery team'],
    hoursAgo: 17,
    title: 'The winter blend is here',
    message:
      '<p>Cocoa, orange peel and a long finish. Taste it before your first shift on Monday; the recipe card hangs next to every grinder.</p>',
    tags: ['Winter menu', 'Roastery'],
    files: ['espresso.jpg', 'Winter blend recipe.pdf'],
    likes: 21,
    comments: [
      ['Elena Marti', 'Had it this morning. Wonderful!', 15],
      ['Tomás Rojas', 'The Huila lot makes the difference.', 14],
    ],
    translations: {
      de: [
        'Die Wintermischung ist da',
        '<p>Kakao, Orangenschale und ein langer Abgang. Probieren Sie sie vor Ihrer ersten Schicht am Montag; die Rezeptkarte hängt neben jeder Mühle.</p>',
      ],
    },
  },
  {
    by: 'Hannah Vogel',
    to: ['Barista trainers', 'Shop leads'],
    hoursAgo: 26,
    title: 'Latte art in three pours',
    message:
      '<p>A minute of practice before you open is worth more than an hour once a month. Watch the clip, then:</p><ol><li>Start high and thin.</li><li>Come close when the cup is half full.</li><li>Lift and draw through.</li></ol>',
    tags: ['Training'],
    files: ['pour.webm'],
    likes: 12,
  },
  {
    by: 'Sofia Ferreira',
    hoursAgo: 31,
    title: 'Thank you for a record December',
    message:
      '<p>More than <strong>214,000 cups</strong> in three weeks, and the kindest reviews we have ever had. Some moments from the shops:</p>',
    tags: ['Thank you'],
    files: ['harbour.jpg', 'beans.jpg', 'counter.jpg', 'forest.jpg'],
    likes: 96,
    comments: [['Nina Baumann', 'So proud of all of you.', 30]],
  },
  {
    by: 'Elena Marti',
    hoursAgo: 49,
    title: 'Your benefits for next year',
    message:
      '<p>From January everybody gets a half-fare travel card, and the coffee allowance goes up to two bags a month. The details stand in the document below; questions are welcome at <a href="https://harbourandpine.example/people">harbourandpine.example/people</a>.</p>',
    tags: ['People'],
    files: ['Allergen list.docx', 'Rota December.xlsx'],
    markAsReadEnabled: true,
    likes: 58,
    readers: 140,
  },
  {
    by: 'Ivo Wyss',
    to: ['Shop leads'],
    hoursAgo: 55,
    title: 'Descale the steam wands this week',
    message:
      'The new water filters are in your next delivery. Please change them and descale the wands on the same day.',
    tags: ['Machines'],
    commentsDisabled: true,
    likes: 4,
  },
  {
    by: 'Nina Baumann',
    to: ['Zurich station shop'],
    hoursAgo: 60,
    title: 'Two new faces at the station',
    message: 'Please welcome Thea and Leo, who start on Monday. Jonas shows them around.',
    tags: ['Shops', 'People'],
    likes: 9,
  },
  {
    by: 'Tomás Rojas',
    hoursAgo: 74,
    title: 'A postcard from Huila',
    message:
      '<p>I spent last week with the families who grow our house coffee. The harvest is late but good: sweet, clean and a little more acidity than last year.</p><p>We agreed on prices for three more seasons, which gives both sides room to plan. I brought samples; come to the roastery on Thursday at four.</p><p>What stayed with me: at Finca La Palma, three generations sort the cherries at one table, and every one of them asked what our guests say about the coffee. So next time somebody praises a cup, write it down. I will take the notes along in spring.</p>',
    tags: ['Green coffee'],
    files: ['beans.jpg', 'forest.jpg'],
    likes: 71,
  },
  {
    by: 'Sofia Ferreira',
    hoursAgo: 98,
    title: 'Our cups come back',
    message:
      'Four out of five guests now bring the deposit cup back. See how it works: <a href="https://harbourandpine.example/cups">harbourandpine.example/cups</a>',
    tags: ['Shops'],
    files: ['counter.jpg', 'espresso.jpg'],
    likes: 33,
  },
  {
    by: 'Elena Marti',
    hoursAgo: 140,
    title: 'First aid courses in spring',
    message:
      'One person in each shop should know what to do. Sign up with your shop lead by the end of January.',
    tags: ['Training', 'People'],
    likes: 15,
  },
  {
    by: 'Sofia Ferreira',
    hoursAgo: -36,
    title: 'The spring menu, a first look',
    message: 'Rhubarb, elderflower and a cold brew that needs no ice. The tasting is on 12 February.',
    tags: ['Spring menu'],
    files: ['counter.jpg'],
  },
  {
    by: 'Elena Marti',
    hoursAgo: -90,
    title: 'Salary statements are ready',
    message: 'You find yours in the people portal from today.',
    tags: ['People'],
  },
  ...weekly,
  {
    by: 'Luca Bianchi',
    hoursAgo: 100,
    title: 'The cupping moves to Thursday',
    message: 'Only this week: same time, same place, one day earlier.',
    tags: [],
    deleted: ['Luca Bianchi', 96],
  },
  {
    by: 'Sofia Ferreira',
    hoursAgo: 30,
    title: 'Parking at the roastery',
    message: 'Please leave the two places by the ramp free for deliveries.',
    tags: [],
    deleted: ['Elena Marti', 5],
  },
];
