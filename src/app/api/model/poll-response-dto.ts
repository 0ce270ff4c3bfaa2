/*
 * Records one answer to a poll, with the chosen option given by its index.
 */
import { ItemType } from './item-public-dto';

export interface PollResponseDTO {
  appId: number;
  responseItem: { itemId: number; itemType: ItemType; answerIndex: number; wasCorrect: boolean };
}
