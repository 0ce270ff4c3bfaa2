/*
 * Hands the operations of Tovik chat licensing to legacyClient and provides the result in the root
 * injector.
 */
import { Injectable } from '@angular/core';
import { tovikChatLicensingOperations } from '@app/api/tovik-chat-licensing/tovik-chat-licensing.operations';
import { legacyClient } from './legacy-client';

@Injectable({ providedIn: 'root' })
export class TovikChatLicensingApiService extends legacyClient(tovikChatLicensingOperations) {}
