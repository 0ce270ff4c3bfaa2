/*
 * Makes the operations of tovikChatLicensingOperations an injectable client for the whole
 * application, with no code beyond promiseClient's.
 */
import { Injectable } from '@angular/core';
import { tovikChatLicensingOperations } from '@app/api/tovik-chat-licensing/tovik-chat-licensing.operations';
import { promiseClient } from '@app/core/rest/promise-client';

@Injectable({ providedIn: 'root' })
export class TovikChatLicensingApiService extends promiseClient(tovikChatLicensingOperations) {}
