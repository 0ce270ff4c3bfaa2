/*
 * Makes the operations in `chatOperations` injectable as one client, built by `promiseClient`.
 */
import { Injectable } from '@angular/core';
import { chatOperations } from '@app/api/chat/chat.operations';
import { promiseClient } from './promise-client';

@Injectable({ providedIn: 'root' })
export class ChatApiService extends promiseClient(chatOperations) {}
