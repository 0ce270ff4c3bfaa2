/*
 * Offers the chat operations as one shared injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { chatOperations } from './chat.operations';

@Injectable({ providedIn: 'root' })
export class ChatApiService extends restClient(chatOperations) {}
