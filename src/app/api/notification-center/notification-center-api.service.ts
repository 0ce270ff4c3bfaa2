/*
 * Offers the notification operations through dependency injection, with one instance in the root
 * injector.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { notificationCenterOperations } from './notification-center.operations';

@Injectable({ providedIn: 'root' })
export class NotificationCenterApiService extends restClient(notificationCenterOperations) {}
