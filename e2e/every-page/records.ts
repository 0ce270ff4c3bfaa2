/** The pages that records of one kind have. Going from one record to the other, the router keeps the page. */
const KINDS: [one: string, other: string, pages: string[]][] = [
  ['3001', '3004', ['/home/#', '/home/edit/#']],
  ['3011', '3012', ['/management/scheduled-news/edit/#']],
  ['3037', '3038', ['/management/news-post-archive/preview/#']],
  ['603', '605', ['/messages/#', ...['details', 'medias/files', 'medias/polls'].map(sidePanel)]],
  ['606', '608', ['/management/teams/chats/edit/#']],
  ['1', '2', ['/messages/poll/701/vote/#']],
  ['940', '941', ['/streams/activity/details/#', '/streams/#/posts/create', '/management/streams/edit/#']],
  ['940/posts/9501', '941/posts/9534', ['/streams/activity/details/#', '/streams/#/edit']],
  ['801/805', '802/806', ['/streams/discover/category/#']],
  ['803', '804', ['/management/stream-categories/edit/#', '/account/company-profile/external/edit/#']],
  ['901', '903', ['overview', 'content', 'about'].map(tab => `/learn/modules/#/${tab}`)],
  ['901/content/911', '905/content/1122', ['/learn/#', '/learn/#/review-answers']],
  // Both begin with a file. A question would open by itself, and its time run on.
  ['901/content/911', '905/content/1121', ['/learn/#/play']],
  ['901', '903', ['edit', 'editor'].map(page => `/management/learners/modules/${page}/#`)],
  ['901', '903', ['/reports/learning-progress/module/#']],
  ['921', '922', ['/learn/courses/#', '/management/learners/courses/edit/#']],
  ['921', '922', ['/reports/learning-progress/course/#']],
  ['931', '933', ['/learn/events/#', '/management/learners/events/edit/#']],
  ['912', '913', ['/reports/content-performance/#']],
  ['1101', '1106', ['/management/learners/content-library/edit-new/#?type=MANUAL_TASK']],
  ['1126', '1127', ['/management/learners/content-library/edit?mode=edit&type=TRELVA&appId=#']],
  ['2002/2103', '2002/2104', ['/coaching/reviews/#']],
  ['2001/2101', '2003/2107', ['/coaching/received-requests/#']],
  ['2', '3', ['/management/rating-criteria/edit/#']],
  ['1003', '1004', ['/profile/#', '/profile/#/teams', '/management/users/reset-password/#']],
  ['1003', '1004', ['', 'permissions/', 'username/'].map(form => `/management/users/edit/${form}#`)],
  ['201', '202', ['', '/subteams', '/hierarchy'].map(tab => `/teamProfile/#${tab}`)],
  ['205', '206', ['/management/teams/list/edit/#']],
  ['701', '702', ['/management/alerts/duplicate/#']],
  ['801', '802', ['/management/surveys/edit/#', '/management/surveys/preview/#']],
  ['59', '60', ['/management/audit-logs/#']],
];

/**
 * Leaves the # in the address for RECORD_PAGES to fill: 'details' gives
 * /messages/#/(side:info/details), which becomes /messages/603/(side:info/details) for one record
 * and /messages/605/(side:info/details) for the other. It has to stay a function declaration,
 * because KINDS further up calls it while the module loads; a hoisted function exists by then,
 * whereas a const arrow function would throw a ReferenceError. RECORD_PAGES replaces with a string
 * pattern, which fills the first # and no other, so an address built here may hold just one. The
 * index and the array that map also passes are ignored.
 */
function sidePanel(page: string): string {
  return `/messages/#/(side:info/${page})`;
}

/** Each page with two records, as the administrator opens them. */
export const RECORD_PAGES = KINDS.flatMap(([one, other, pages]) =>
  pages.map(page => ({ one: page.replace('#', one), other: page.replace('#', other) })),
);
