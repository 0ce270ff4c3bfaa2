/*
 * Makes the news operations injectable as one client for the whole app.
 */
import { Injectable } from '@angular/core';
import { newsOperations } from '@app/api/news/news.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class NewsApiService extends legacyClient(newsOperations) {}
