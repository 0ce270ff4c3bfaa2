import { HttpClient, HttpHeaders } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { NewsWebclientDataDTO } from '@app/api/model/news-webclient-data-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { TokenStore } from '@app/core/session/token-store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { Observable, catchError, shareReplay } from 'rxjs';

/** Longer than a sign-in takes. An older answer could lack a post. */
const FRESH_MS = 5000;

/** Loads the feed's first page. A sign-in that leads there asks for it beside the user's details, not after them. */
@Injectable({ providedIn: 'root' })
export class EarlyFeed {
  private readonly http = inject(HttpClient);
  private readonly api = inject(NewsApiService);
  private readonly tokens = inject(TokenStore);
  private asked?: { token: string; time: number; answer$: Observable<NewsWebclientDataDTO> };

  ask(server: string, token: string): void {
    const api = new NewsApiService(this.http, server);
    api.defaultHeaders = new HttpHeaders({ Authorization: `Bearer ${token}` });
    const answer$ = firstPage(api).pipe(shareReplay(1));
    // Whoever needs it asks again.
    answer$.subscribe({ error: () => undefined });
    this.asked = { token, time: Date.now(), answer$ };
  }

  load(): Observable<NewsWebclientDataDTO> {
    const { asked } = this;
    this.asked = undefined;
    const isOurs = asked?.token === this.tokens.current?.access_token;
    return asked && isOurs && Date.now() - asked.time < FRESH_MS
      ? asked.answer$.pipe(catchError(() => firstPage(this.api)))
      : firstPage(this.api);
  }
}

const firstPage = (api: NewsApiService) =>
  api.named.listNewsForUserWithWebclientDataUsingGET({ page: 0, pageSize: APP_CONSTANTS.pageSize });
