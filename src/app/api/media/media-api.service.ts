/*
 * Makes the media request table available as one injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { mediaOperations } from './media.operations';

@Injectable({ providedIn: 'root' })
export class MediaApiService extends restClient(mediaOperations) {}
