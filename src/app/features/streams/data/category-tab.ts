import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TextKey } from '@app/core/language/text-key';

/** The category that the server lists among the others, and that stands for all streams. */
export const ALL_STREAMS = -1;

/** What tells apart the two tabs that walk the tree of categories. */
interface CategoryTab {
  isSubscribedTab: boolean;
  /** Followed by a category's id, or by "parent" for the top of the tree. */
  address: string;
  title: TextKey;
  allStreamsTitle: TextKey;
}

export const DISCOVER_TAB: CategoryTab = {
  isSubscribedTab: false,
  address: '/streams/discover/category',
  title: 'discover_streams',
  allStreamsTitle: 'discover_all_streams',
};

export const SUBSCRIBED_TAB: CategoryTab = {
  isSubscribedTab: true,
  address: '/streams/subscribed/category',
  title: 'your_streams',
  allStreamsTitle: 'all_subscribed_streams',
};

export const injectCategoryTab = (): CategoryTab =>
  inject(ActivatedRoute).snapshot.data['isSubscribedTab'] ? SUBSCRIBED_TAB : DISCOVER_TAB;
