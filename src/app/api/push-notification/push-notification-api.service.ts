/*
 * Offers the push subscription calls as an injectable service, shared across the application.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { pushNotificationOperations } from './push-notification.operations';

@Injectable({ providedIn: 'root' })
export class PushNotificationApiService extends restClient(pushNotificationOperations) {}
