import { HttpClient, HttpHeaders } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { EventBusService } from '@app/core/events/event-bus.service';
import { TokenStore } from '@app/core/session/token-store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Observable, catchError, merge, shareReplay } from 'rxjs';

/** How old an answer may be when the page opens: a post that came after it could be missing. */
const FRESH_MS = 2000;

/** Loads the feed's first page. A sign-in that leads there asks for it beside the user's details, not after them. */
@Injectable({ providedIn: 'root' })
export class EarlyFeed {
  private readonly http = inject(HttpClient);
  private readonly api = inject(NewsApiService);
  private readonly tokens = inject(TokenStore);
  private asked?: { token: string; answeredAt?: number; answer$: Observable<NewsWebclientDataDTO> };

  constructor() {
    const bus = inject(EventBusService);
    // The page that offers what is new may not be there yet.
    merge(bus.on('NEWS_ATTACHMENTS'), bus.on('NEWS_UPDATED'), bus.on('NEWS_DELETED')).subscribe(
      () => (this.asked = undefined),
    );
  }

  ask(server: string, token: string): void {
    const api = new NewsApiService(this.http, server);
    api.defaultHeaders = new HttpHeaders({ Authorization: `Bearer ${token}` });
    const answer$ = firstPage(api).pipe(shareReplay(1));
    const asked: typeof this.asked = { token, answer$ };
    this.asked = asked;
    // Whoever needs what has failed asks again.
    answer$.subscribe({ next: () => (asked.answeredAt = Date.now()), error: () => undefined });
  }

  load(): Observable<NewsWebclientDataDTO> {
    const { asked } = this;
    this.asked = undefined;
    const isOurs = asked?.token === this.tokens.current?.access_token;
    const isFresh = !asked?.answeredAt || Date.now() - asked.answeredAt < FRESH_MS;
    return asked && isOurs && isFresh
      ? asked.answer$.pipe(catchError(() => firstPage(this.api)))
      : firstPage(this.api);
  }
}

const firstPage = (api: NewsApiService) =>
  api.named.listNewsForUserWithWebclientDataUsingGET({ page: 0, pageSize: APP_CONSTANTS.pageSize });
