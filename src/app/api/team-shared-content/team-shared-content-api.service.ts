import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { teamSharedContentOperations } from './team-shared-content.operations';

@Injectable({ providedIn: 'root' })
export class TeamSharedContentApiService extends restClient(teamSharedContentOperations) {}
