/*
 * Offers time zones in a searchable filter menu and hands the chosen name back through `zone`. The
 * names are requested on creation, and a search waits for that request before it filters them. A
 * blank search needs no answer from the server, as it shows a fixed list.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterMenuComponent } from '../filters/filter-menu/filter-menu.component';
import { FilterSearch } from '../filters/filter-menu/filter-option';
import { TimeZoneService } from './time-zone.service';
import { remembered } from '../filters/remembered';
import { ReportFilterComponent } from '../filters/report-filter.component';

const USUAL_ZONES = [
  'America/Los_Angeles',
  'America/New_York',
  'Brazil/East',
  'Brazil/West',
  'Europe/London',
  'Europe/Zurich',
];
const MOST_MATCHES = 50;

/** The first visit begins with the browser's. */
export const rememberedTimeZone = () =>
  remembered('filters.timezone', Intl.DateTimeFormat().resolvedOptions().timeZone || 'Europe/Zurich');

/** Chooses the time zone in which a report counts its hours. */
@Component({
  selector: 'trelva-time-zone-selector',
  imports: [FilterMenuComponent, ReportFilterComponent, TranslatePipe],
  template: `
    <trelva-report-filter label="select_timezone">
      <trelva-filter-menu
        [label]="'timezone' | translate"
        [choice]="zone()"
        [filterTypes]="['zone']"
        [placeholder]="{ zone: 'Search for timezone' }"
        [search]="search"
        [searchDelay]="0"
        [showReset]="false"
        (chosen)="zone.set($event.name)"
      />
    </trelva-report-filter>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeZoneSelectorComponent {
  private readonly timeZones = inject(TimeZoneService);
  /**
   * Kept so that an early search waits for this request instead of sending a second one. It
   * resolves even after a failure.
   */
  private readonly updated = this.timeZones.update();

  readonly zone = model.required<string>();

  /** All matches are one page. */
  protected readonly search: FilterSearch<'zone'> = async (type, text, page) =>
    page ? [] : (await this.zonesWith(text.trim().toLowerCase())).map((name, id) => ({ type, id, name }));

  /**
   * Expects `text` trimmed and in lower case. It matches anywhere in a name, so "zur" finds
   * "Europe/Zurich".
   */
  private async zonesWith(text: string): Promise<string[]> {
    if (!text) {
      return USUAL_ZONES;
    }
    return (await this.allZones()).filter(name => name.toLowerCase().includes(text)).slice(0, MOST_MATCHES);
  }

  /** Where they have not come, a search asks for them again, and fails with that request. */
  private async allZones(): Promise<string[]> {
    // A function, because the answer may differ after each `await`.
    const hasNone = () => !this.timeZones.getTimeZones().length;
    await this.updated;
    if (hasNone()) {
      await this.timeZones.update();
    }
    // `update` swallows its failure, so missing names are the only sign of it. Returning an empty
    // list would look like a search without matches.
    if (hasNone()) {
      throw new HttpErrorResponse({ error: 'The time zones are unknown.' });
    }
    return this.timeZones.getTimeZones();
  }
}
