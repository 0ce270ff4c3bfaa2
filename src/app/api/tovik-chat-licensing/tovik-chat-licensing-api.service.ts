/*
 * Turns the table of chat licensing operations into an injectable client, shared across the
 * application.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { tovikChatLicensingOperations } from './tovik-chat-licensing.operations';

@Injectable({ providedIn: 'root' })
export class TovikChatLicensingApiService extends restClient(tovikChatLicensingOperations) {}
