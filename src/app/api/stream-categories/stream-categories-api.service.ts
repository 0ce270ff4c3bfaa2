import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { streamCategoriesOperations } from './stream-categories.operations';

@Injectable({ providedIn: 'root' })
export class StreamCategoriesApiService extends restClient(streamCategoriesOperations) {}
