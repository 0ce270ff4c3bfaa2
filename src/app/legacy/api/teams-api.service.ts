/*
 * Makes the team operations injectable as one client for the whole app.
 */
import { Injectable } from '@angular/core';
import { teamsOperations } from '@app/api/teams/teams.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class TeamsApiService extends legacyClient(teamsOperations) {}
