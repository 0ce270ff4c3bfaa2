/*
 * Describes how the lists of sent and of received requests differ, so that one page can serve
 * both. The page takes a ListSource from its route, dispatches the actions named there and offers
 * its sort orders. The order itself lives in the address, from which sortOrderIn reads it.
 */
import { ParamMap } from '@angular/router';
import { ReviewSortOrder } from '@app/api/reviews/reviews.operations';
import { TextKey } from '@app/core/language/text-key';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { CoachingActions } from '../state';

/** What tells the list of sent requests from that of the received ones. */
export interface ListSource {
  isMyRequest: boolean;
  /**
   * Starts the list over in a given order, whereas nextPage asks for more in the same order.
   */
  sort: typeof CoachingActions.sentListSort | typeof CoachingActions.receivedListSort;
  nextPage: typeof CoachingActions.sentListNextPage | typeof CoachingActions.receivedListNextPage;
  /**
   * The field is also the value that the address carries as sortBy.
   */
  sortingList: { field: ReviewSortOrder; displayText: TextKey }[];
  empty: { icon: IconName; caption: TextKey };
}

/**
 * Both lists get the same fields and differ only in the wording of the two orders by person. That
 * is why sortOrderIn can look in SENT_LIST for either list: sortBy=USER_ASC gives USER_ASC, an
 * unknown value gives DATE_DESC.
 */
const sortingList = (personAscending: TextKey, personDescending: TextKey): ListSource['sortingList'] => [
  { field: 'DATE_DESC', displayText: 'recommended_order' },
  { field: 'TITLE_ASC', displayText: 'title_asc' },
  { field: 'TITLE_DESC', displayText: 'title_desc' },
  { field: 'USER_ASC', displayText: personAscending },
  { field: 'USER_DESC', displayText: personDescending },
  { field: 'RATING_DESC', displayText: 'highest_rating_first' },
  { field: 'RATING_ASC', displayText: 'lowest_rating_first' },
];

export const SENT_LIST: ListSource = {
  isMyRequest: true,
  sort: CoachingActions.sentListSort,
  nextPage: CoachingActions.sentListNextPage,
  sortingList: sortingList('reviewer_asc', 'reviewer_desc'),
  empty: { icon: 'folder-plane.svg', caption: 'my_requests_empty' },
};

export const RECEIVED_LIST: ListSource = {
  isMyRequest: false,
  sort: CoachingActions.receivedListSort,
  nextPage: CoachingActions.receivedListNextPage,
  sortingList: sortingList('requestor_asc', 'requestor_desc'),
  empty: { icon: 'folder-arrow-down.svg', caption: 'received_requests_empty' },
};

export const SENT_LIST_ADDRESS = '/coaching/reviews';

/** The order that an address asks for; the recommended one where it names none that exists. */
export const sortOrderIn = (query: ParamMap): ReviewSortOrder =>
  SENT_LIST.sortingList.find(({ field }) => field === query.get('sortBy'))?.field ?? 'DATE_DESC';
