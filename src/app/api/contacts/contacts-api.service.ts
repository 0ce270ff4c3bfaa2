/*
 * Offers the contacts operations as one shared injectable client.
 */
import { Injectable } from '@angular/core';
import { restClient } from '../core';
import { contactsOperations } from './contacts.operations';

@Injectable({ providedIn: 'root' })
export class ContactsApiService extends restClient(contactsOperations) {}
