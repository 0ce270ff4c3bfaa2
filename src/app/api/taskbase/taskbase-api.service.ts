import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { taskbaseOperations } from './taskbase.operations';

@Injectable({ providedIn: 'root' })
export class TaskbaseApiService extends restClient(taskbaseOperations) {}
