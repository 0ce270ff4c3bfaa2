/*
 * Decides which menu entries a user sees, in which order, and which of them carry a dot. It is a
 * pure function of MenuState: the same state gives the same entries, and nothing is stored or
 * sent. A working table holds each entry with its visibility and its unread flags; the last step
 * drops the hidden ones and reduces the flags to the message types that are due.
 */
import { EnterpriseDTO } from '@app/api/model/enterprise-dto';
import { MessageType } from '@app/api/model/message-dto';
import { UserPermission, UserPermissions } from '@app/api/model/user-permissions';
import { IconName } from '@app/shared/media/svg-icon/icon-set';

/** What decides about the menu's entries and their dots. */
export interface MenuState {
  permissions: UserPermissions;
  /**
   * Partial, because switches may be absent; an absent one counts as off.
   */
  enterprise: Partial<EnterpriseDTO>;
  companyId?: string;
  isGuestUser: boolean;
  /** The unread markers of the current account. */
  unread: {
    hasNewsUnread: boolean;
    hasChatsUnread: boolean;
    hasLearningContentUnread: boolean;
    hasCoachingContentUnread: boolean;
    hasStreamPostUnread: boolean;
    hasLearnersTabUnread: boolean;
  };
  /**
   * Concerns the accounts other than the current one, so it has no read message and gives only the
   * /account entry a dot.
   */
  hasBackgroundAccountUnread: boolean;
}

export interface MenuEntry {
  /**
   * A slash and one segment. The list compares it with the first segment of the open address and
   * tracks its items by it, so it must be unique among the visible entries.
   */
  route: string;
  /** A translation key. */
  title: string;
  icon: IconName;
  activeIcon: IconName;
  /**
   * True also while the page is open; the menu item itself hides the dot then.
   */
  hasNotification: boolean;
  /** The messages that tell the server that the user is looking at what is unread here. */
  readMarkers: MessageType[];
  /** Only in the column of large screens, or only in the bar of small ones. */
  only?: 'column' | 'bar';
  /** While one of its pages is open, the entry leads nowhere else. */
  staysWhenActive?: boolean;
}

/**
 * Any one of these is enough to show /management. The satisfies check rejects a misspelt
 * permission, while as const keeps the literal names for the lookup.
 */
const MANAGEMENT_PERMISSIONS = [
  'allowedToManageUsers',
  'allowedToManageTeams',
  'allowedToManageApps',
  'allowedToManageEnterprise',
  'allowedToManageNews',
  'allowedToPostNews',
  'allowedToPostNewsTeams',
  'allowedToManageAlerts',
  'allowedToManageSurveys',
  'allowedToManageStreams',
  'allowedToManageStreamCategories',
  'allowedToManageLearningEvents',
  'allowedToOrganizeLearningEvents',
  'isAdmin',
] as const satisfies UserPermission[];

/** The entries that this user of this company sees, in their order. */
export function menuEntries(state: MenuState): MenuEntry[] {
  const { permissions, enterprise, companyId, isGuestUser, unread } = state;
  // Needs the switch and a company id that doesn't end in 'wqmb': 'acme' passes, while 'x.wqmb'
  // and a missing id hide the entry even with learning switched on.
  const isLearnVisible = !!enterprise.learningEnabled && !!companyId && !companyId.endsWith('wqmb');
  // Chooses between /learn and /game, and also whether unread news of the learners tab counts:
  // without the tab that flag must not raise a dot.
  const hasLearnersTab = !!enterprise.learnerTabEnabled;

  // The working form of an entry. The key of each unread flag is the very message that settles it,
  // so a flag can't be paired with the wrong message further on.
  const entries: (Omit<MenuEntry, 'hasNotification' | 'readMarkers'> & {
    isVisible: boolean;
    unread?: Partial<Record<MessageType, boolean>>;
    hasNotification?: boolean;
  })[] = [
    {
      route: '/home',
      title: 'news',
      icon: 'news--medium',
      activeIcon: 'news-full--medium',
      isVisible: true,
      unread: { NEWS_READ: unread.hasNewsUnread },
    },
    {
      route: '/streams',
      title: 'streams',
      icon: 'streams--medium',
      activeIcon: 'streams-full--medium',
      isVisible: !isGuestUser && !!enterprise.streamsEnabled,
      unread: { STREAMS_READ: unread.hasStreamPostUnread },
    },
    {
      route: '/messages',
      title: 'chat',
      icon: 'chat--medium',
      activeIcon: 'chat-full--medium',
      isVisible: !!enterprise.chatEnabled,
      unread: { CHAT_READ: unread.hasChatsUnread },
      staysWhenActive: true,
    },
    {
      route: hasLearnersTab ? '/learn' : '/game',
      title: 'learn',
      icon: 'learn--medium',
      activeIcon: 'learn-full--medium',
      isVisible: isLearnVisible,
      unread: {
        LEARNERS_TAB_READ: hasLearnersTab && unread.hasLearnersTabUnread,
        QUIZZES_READ: unread.hasLearningContentUnread,
      },
    },
    {
      route: '/coaching',
      title: 'peer_review',
      icon: 'coaching--medium',
      activeIcon: 'coaching-full--medium',
      isVisible: !!enterprise.reviewsEnabled,
      unread: { VIDEO_REVIEW_READ: unread.hasCoachingContentUnread },
    },
    {
      route: '/reports',
      title: 'Reports',
      icon: 'report--medium',
      activeIcon: 'report-full--medium',
      isVisible: !!(permissions.allowedToManageReports || permissions.allowedToManageReportsTeams),
      only: 'column',
    },
    {
      route: '/management',
      title: 'Manage',
      icon: 'manage--medium',
      activeIcon: 'manage-full--medium',
      isVisible: MANAGEMENT_PERMISSIONS.some(permission => permissions[permission]),
      only: 'column',
    },
    {
      route: '/account',
      title: 'account',
      icon: 'account--medium',
      activeIcon: 'account-full--medium',
      isVisible: true,
      hasNotification: state.hasBackgroundAccountUnread,
      only: 'bar',
    },
    {
      route: '/ravlex',
      title: 'Ravlex',
      icon: 'ravlex--medium',
      activeIcon: 'pyramid-full--m.svg',
      isVisible:
        !!enterprise.ravlexEnabled &&
        !!(permissions.allowedToManageRavlexSurveys || permissions.allowedToManageOwnRavlexSurveys),
      only: 'column',
    },
  ];

  // Filtering keeps the order of the table, so moving an entry there moves it in the menu. The
  // destructuring removes the working fields and fills in defaults for entries without markers.
  return entries
    .filter(({ isVisible }) => isVisible)
    .map(({ isVisible: _, unread: markers = {}, hasNotification = false, ...entry }) => {
      // Keeps the message types whose flag is true. With the learners tab unread and no new
      // quizzes, the learning entry gets ['LEARNERS_TAB_READ'] and a dot. The /account entry can
      // have a dot with an empty list, so opening it sends nothing.
      const readMarkers = (Object.keys(markers) as MessageType[]).filter(marker => markers[marker]);
      return { ...entry, readMarkers, hasNotification: hasNotification || readMarkers.length > 0 };
    });
}
