/*
 * Makes the chat operations injectable as one client for the whole app.
 */
import { Injectable } from '@angular/core';
import { chatOperations } from '@app/api/chat/chat.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class ChatApiService extends legacyClient(chatOperations) {}
