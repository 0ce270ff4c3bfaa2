import { Injectable, inject, signal } from '@angular/core';
import { UtilsApiService } from '@app/api/utils/utils-api.service';
import { firstValueFrom } from 'rxjs';

/** The names of the time zones that the server knows. */
@Injectable({ providedIn: 'root' })
export class TimeZoneService {
  private readonly api = inject(UtilsApiService);
  private readonly names = signal<readonly string[]>([]);

  /** A failure leaves the names as they were. */
  update(): Promise<void> {
    return firstValueFrom(this.api.getSupportedTimezoneNamesUsingGET()).then(
      names => this.names.set(names),
      () => undefined,
    );
  }

  /** Empty until the first answer; a template or `computed` that calls it follows the answers. */
  getTimeZones(): string[] {
    return [...this.names()];
  }
}
