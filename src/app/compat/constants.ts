/*
 * Gathers fixed settings for the older pages: page sizes, limits, delays and widget options, each
 * under its own exported name. Some are passed on unchanged from the core configuration, and the
 * later constants copy their values from `APP_CONSTANTS` as the module loads, so those are changed
 * there and not here. The `as const` objects are read-only for the compiler but not frozen at run
 * time.
 */
import { APP_CONSTANTS } from '@app/core/util/constants';
import { isToday } from 'date-fns';

export {
  AppConfig,
  MediaConfig,
  TooltipDefaultDelay,
  ReportNewsPopularityConfig,
} from '@app/core/util/app-config';

// Times are in milliseconds.

export const DatepickerOptions = {
  showWeeks: false,
  showButtonBar: false,
  altInputFormats: ['d!.M!.yyyy', 'yyyy-M!-d!'],
  placeholder: 'DD.MM.YYYY',
  validationTimeout: 2000,
  // Only in day mode does today's cell get the class; any other mode yields an empty string, even
  // for a date that is today.
  getCustomDateClass: (date: Date, mode: string) => (mode === 'day' && isToday(date) ? 'date-today' : ''),
} as const;

export const ChatConfig = { MAX_RECIPIENTS_IN_CHANNELS: 99, maxMsgLength: 3000, PAGE_SIZE: 50 } as const;
export const ManagementConfig = { MAX_TEAMS_IN_CHANNELS: 50 } as const;
export const NotificationsConfig = { desktopNotificationTimeout: 5000 } as const;
export const AlertConfig = { maxAlertsShown: 2, alertTimeoutMs: 4000 } as const;

export const PanoramaPlayerOptions = {
  clickAndDrag: true,
  backToVerticalCenter: false,
  backToHorizonCenter: false,
  KeyboardControl: true,
  clickToToggle: true,
} as const;

export const NewsTargetSelectorConfig = { pageSize: 20 } as const;
export const ScheduleNewsConfig = { pageSize: 20 } as const;
export const GamesConfig = { pageSize: 20 } as const;
export const TeamChannelConfig = { pageSize: 20 } as const;

// These name quantities that the whole client shares.

export const AuthenticationConfig = { reloginTimeoutMs: APP_CONSTANTS.reloginTimeoutMs } as const;
export const OfflineDelay = APP_CONSTANTS.offlineDelay;
export const VersionConfig = { checkInterval: APP_CONSTANTS.intervalInMsForVersion } as const;
export const CommentsOptions = { pageSize: APP_CONSTANTS.commentPageSize } as const;
export const TagsConfig = { maxTags: APP_CONSTANTS.maxTags } as const;
export const DefaultLang = APP_CONSTANTS.defaultLanguage;

export const WebsocketConfig = {
  pongTimeoutMs: APP_CONSTANTS.wsPongTimeoutMs,
  pingIntervalMs: APP_CONSTANTS.wsPingIntervalMs,
  reconnectTimeoutMs: APP_CONSTANTS.wsReconnectTimeoutMs,
} as const;
