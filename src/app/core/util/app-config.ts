// Times are in milliseconds, sizes in bytes.

export const AppConfig = { debounceInMs: 200, pageSize: 20, loadingIndicatorDelay: 1000 } as const;

export const MediaConfig = { maxUploadSize: 524_288_000, imageMaxUploadSize: 15_728_640 } as const;

export const TooltipDefaultDelay = 500;

export const ReportNewsPopularityConfig = { pageSize: 20 } as const;
