import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { teamsOperations } from './teams.operations';

@Injectable({ providedIn: 'root' })
export class TeamsApiService extends restClient(teamsOperations) {}
