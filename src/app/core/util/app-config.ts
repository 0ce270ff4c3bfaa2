import { isToday } from 'date-fns';

// Times are in milliseconds, sizes in bytes.

export const AppConfig = { debounceInMs: 200, pageSize: 20, loadingIndicatorDelay: 1000 } as const;

export const MediaConfig = { maxUploadSize: 524_288_000, imageMaxUploadSize: 15_728_640 } as const;

export const DatepickerOptions = {
  showWeeks: false,
  showButtonBar: false,
  altInputFormats: ['d!.M!.yyyy', 'yyyy-M!-d!'],
  placeholder: 'DD.MM.YYYY',
  validationTimeout: 2000,
  getCustomDateClass: (date: Date, mode: string) => (mode === 'day' && isToday(date) ? 'date-today' : ''),
} as const;

export const TooltipDefaultDelay = 500;

export const ReportNewsPopularityConfig = { pageSize: 20 } as const;
