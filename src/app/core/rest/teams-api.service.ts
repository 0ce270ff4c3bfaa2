/*
 * Provides the teams operations as promise methods on one app-wide instance.
 */
import { Injectable } from '@angular/core';
import { teamsOperations } from '@app/api/teams/teams.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class TeamsApiService extends promiseClient(teamsOperations) {}
