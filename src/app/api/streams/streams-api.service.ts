import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { streamsOperations } from './streams.operations';

@Injectable({ providedIn: 'root' })
export class StreamsApiService extends restClient(streamsOperations) {}
