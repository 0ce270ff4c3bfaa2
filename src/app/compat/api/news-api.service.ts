/*
 * Gives callers the news operations through `promiseClient`, without repeating their paths here.
 */
import { Injectable } from '@angular/core';
import { newsOperations } from '@app/api/news/news.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class NewsApiService extends promiseClient(newsOperations) {}
