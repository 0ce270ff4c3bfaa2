import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { roleplayChatbotOperations } from './roleplay-chatbot.operations';

@Injectable({ providedIn: 'root' })
export class RoleplayChatbotApiService extends restClient(roleplayChatbotOperations) {}
