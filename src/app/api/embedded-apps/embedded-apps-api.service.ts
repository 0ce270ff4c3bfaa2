/*
 * Makes five chat operations for embedded games, polls and media available as one injectable
 * client.
 */
import { Injectable } from '@angular/core';
import { chatOperations } from '../chat/chat.operations';
import { restClient } from '../core';

/**
 * Picked by name: another entry of `chatOperations` reaches this service only when it is added to
 * both lists.
 */
const {
  createEmbeddedGameFromChannelUsingPOST,
  generatePollReportUsingGET,
  getGameFromChannelUsingGET,
  getMediaFromEmbeddedAppUsingGET,
  respondEmbeddedGameFromChannelUsingPOST,
} = chatOperations;

/** The chat's polls on their own. */
@Injectable({ providedIn: 'root' })
export class EmbeddedAppsApiService extends restClient({
  createEmbeddedGameFromChannelUsingPOST,
  generatePollReportUsingGET,
  getGameFromChannelUsingGET,
  getMediaFromEmbeddedAppUsingGET,
  respondEmbeddedGameFromChannelUsingPOST,
}) {}
