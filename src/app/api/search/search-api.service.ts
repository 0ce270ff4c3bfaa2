import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { searchOperations } from './search.operations';

@Injectable({ providedIn: 'root' })
export class SearchApiService extends restClient(searchOperations) {}
