/*
 * Narrows and sorts a list of news; each criterion is optional, so an empty object is a valid
 * filter. The interface and the constant share one name: the first exists only for the type
 * checker, the second holds the permitted values at run time, and the choice fields take their
 * types from it.
 */
import { EnumValue, enumOf } from './enum-of';

export interface NewsFilterDTO {
  teamIds?: number[];
  /**
   * Several kinds can be asked for at once, unlike the other choices, which hold a single value.
   */
  attachmentTypes?: EnumValue<typeof NewsFilterDTO.AttachmentTypesEnum>[];
  since?: string;
  before?: string;
  tag?: string;
  enterpriseId?: number;
  authorId?: number;
  sortField?: EnumValue<typeof NewsFilterDTO.SortFieldEnum>;
  order?: EnumValue<typeof NewsFilterDTO.OrderEnum>;
  pinnedStatus?: EnumValue<typeof NewsFilterDTO.PinnedStatusEnum>;
  newsStatus?: EnumValue<typeof NewsFilterDTO.NewsStatusEnum>;
  followingStatus?: EnumValue<typeof NewsFilterDTO.FollowingStatusEnum>;
  authorName?: string;
}

export const NewsFilterDTO = {
  SortFieldEnum: enumOf(
    'author',
    'authorName',
    'title',
    'scheduleTimestamp',
    'timestamp',
    'deletedon',
    'deletedby',
    'deletedfinal',
  ),
  OrderEnum: enumOf('ASC', 'DESC'),
  PinnedStatusEnum: enumOf('PINNED', 'UNPINNED', 'ALL'),
  NewsStatusEnum: enumOf('DELIVERED', 'SCHEDULED', 'ALL'),
  AttachmentTypesEnum: enumOf('ALL', 'IMAGE', 'VIDEO', 'PDF', 'WORD', 'EXCEL', 'POWERPOINT'),
  FollowingStatusEnum: enumOf('OFF', 'FOLLOWING_ONLY', 'NOT_FOLLOWING_ONLY'),
};
