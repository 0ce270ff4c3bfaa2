/*
 * Builds the promise client for word counts, whose table lies beside the reporting one.
 */
import { Injectable } from '@angular/core';
import { wordCountOperations } from '@app/api/reporting/word-counts.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class WordCountsApiService extends promiseClient(wordCountOperations) {}
