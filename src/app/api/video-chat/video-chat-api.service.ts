/*
 * Offers the operation for joining a chat's meeting as an injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { videoChatOperations } from './video-chat.operations';

@Injectable({ providedIn: 'root' })
export class VideoChatApiService extends restClient(videoChatOperations) {}
