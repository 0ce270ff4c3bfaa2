import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { languageChanges } from '@app/shared/text/pipes/language-changes';
import { CalculationMode, GRANULARITY_TEXTS, MODE_TEXTS } from '../data/engagement';
import { EngagementReportService } from '../data/engagement-report.service';

/** The texts of a card, which follow the language wherever signals are followed. Make it where `inject()` works. */
export class CardTexts {
  private readonly translate = inject(TranslateService);
  private readonly granularity = inject(EngagementReportService).granularity;
  private readonly language = toSignal(languageChanges(), { requireSync: true });

  of(key: TextKey, params?: object): string {
    this.language();
    return this.translate.instant(key, params) as string;
  }

  /** The name under a figure reads on from it. German nouns keep their capitals. */
  metricName(key: TextKey): string {
    return this.language().startsWith('de') ? this.of(key) : this.of(key).toLowerCase();
  }

  chartTitle(key: TextKey, mode: CalculationMode, activity?: TextKey): string {
    return this.of(key, {
      aggregation: this.of(MODE_TEXTS[mode]),
      granularity: this.of(GRANULARITY_TEXTS[this.granularity()]),
      activity: activity && this.of(activity),
    });
  }
}
