/*
 * Offers the news operations as an injectable service with one instance application-wide.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { newsOperations } from './news.operations';

@Injectable({ providedIn: 'root' })
export class NewsApiService extends restClient(newsOperations) {}
