/*
 * Reads a content together with its creator's public profile, and passes updates straight on to
 * GameRest.
 */
import { Injectable, inject } from '@angular/core';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { GameRest } from '@app/core/rest/game-rest';

@Injectable({ providedIn: 'root' })
export class GamesService {
  private readonly rest = inject(GameRest);

  readonly updateGame = this.rest.updateGame;

  /** A content, with its creator where that person can still be read. */
  async detailsGame(gameId: number, advanced: boolean): Promise<AppPublicDTO & { creator?: UserProfileDTO }> {
    const game = await this.rest.detailsGame(gameId, advanced);
    // A profile that can't be read leaves `creator` undefined instead of failing the whole
    // content; without a `creatorId` nothing is asked.
    const creator = game.creatorId
      ? await this.rest.getUserPublicProfile(game.creatorId).catch(() => undefined)
      : undefined;
    return { ...game, creator };
  }
}
