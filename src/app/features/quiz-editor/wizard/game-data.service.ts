import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, computed, inject, signal } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { AppPublicDTO, ContentType } from '@app/api/model/app-public-dto';
import { LotListPublicDTO } from '@app/api/model/lot-list-public-dto';
import { ScenarioBasedLearningContentDTO } from '@app/api/model/scenario-based-learning-content-dto';
import { contentCreation } from '@app/core/rest/content-creation';
import { selectEnterpriseLogo } from '@app/core/store/current-enterprise/current-enterprise.selectors';
import { uploadOnce } from '@app/shared/files/upload-media-if-needed';
import { forgetRefused } from '@app/shared/forms/record/merge';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { QuizManagementApiService } from '@app/core/rest/quiz-management-api.service';
import { GamesService } from './games.service';
import { LotsService } from '../levels/lots.service';
import { GameRest } from '@app/core/rest/game-rest';
import { AdvancedSettings, changedSettings, settingsOf } from '../advanced/advanced-settings';

/** What the address asks for. Without an id, a new content. */
export interface EditorRequest {
  quizType: ContentType;
  appId?: number;
}

/** A content that the server may not know yet. */
export type Game = Partial<AppPublicDTO>;

export interface GameData {
  game: Game;
  levels: LotListPublicDTO[];
  existingSBLContent?: Partial<ScenarioBasedLearningContentDTO>;
}

export type GameDetails = Pick<
  AppPublicDTO,
  'title' | 'description' | 'externalId' | 'durationInSeconds' | 'isBonusContent' | 'bonusContentEndDate'
>;

/** The step with the details. */
interface EditedDetails {
  newCover: () => File | null;
  /** What to send on top of a content that others may have changed, also while its cover uploads. */
  detailsOn: (stored: Game) => GameDetails;
  fail: (failure: unknown) => never;
}

const DEFAULT_PICTURE = 'assets/images/quiz/ic_games_books@3x.png';

/** The content that one wizard edits: reads it, and saves its details and its settings. */
@Injectable()
export class GameDataService {
  private readonly api = inject(QuizManagementApiService);
  private readonly games = inject(GamesService);
  private readonly lots = inject(LotsService);
  private readonly rest = inject(GameRest);
  private readonly media = inject(MediaApiService);
  private readonly http = inject(HttpClient);
  private readonly creation = contentCreation();
  private readonly enterpriseLogo = inject(Store).selectSignal(selectEnterpriseLogo);

  private readonly record = signal<Game>({});
  private readonly recordAtOpening = signal<Game>({});
  private defaultPicture?: Promise<File | undefined>;
  /** As they were opened, and as they were sent since: without an answer, they may have arrived all the same. */
  private knownSettings: readonly AdvancedSettings[] = [];

  /** As the server has it. */
  readonly game = this.record.asReadonly();
  /** As it was when the editor opened. */
  readonly opened = this.recordAtOpening.asReadonly();
  readonly editingGame = computed(() => !!this.opened().appId);
  readonly status = computed(() => this.game().status ?? 'DRAFT');
  readonly isDraft = computed(() => this.status() === 'DRAFT');

  async load({ quizType, appId }: EditorRequest): Promise<GameData> {
    if (!appId) {
      return { game: { appType: 'QUIZ_4OPT_WITH_LOTS', contentType: quizType }, levels: [] };
    }
    const [game, existingSBLContent] = await Promise.all([
      this.games.detailsGame(appId, true),
      quizType === 'SBL' ? this.api.getContentUsingGET(appId) : undefined,
    ]);
    if (!game.appId) {
      // It would open as a new content, and saving would make a second one.
      throw new HttpErrorResponse({ error: 'The answer holds no content.' });
    }
    const levels = await Promise.all(
      (game.lotListIds ?? []).map(id => this.lots.detailsLot(appId, id, true)),
    );
    return { game, levels, existingSBLContent };
  }

  /** A content without a cover gets the company's logo, or else the default picture. */
  open(game: Game): void {
    const logo = game.logo ?? (this.enterpriseLogo()?.url ? this.enterpriseLogo() : undefined);
    this.recordAtOpening.set(game);
    this.knownSettings = [settingsOf(game)];
    this.record.set({ ...game, logo });
    this.defaultPicture = logo ? undefined : this.fetchDefaultPicture();
  }

  async saveGame(edited: EditedDetails, left: AbortSignal): Promise<void> {
    const picture = edited.newCover() ?? (this.game().logo ? undefined : await this.defaultPicture);
    const cover = picture && (await firstValueFrom(uploadOnce(this.media, picture)));
    const id = this.game().appId;
    const found = id ? await this.rest.detailsGame(id, true) : undefined;
    const known = { ...this.game(), ...found, logo: found?.logo ?? this.game().logo };
    const details = edited.detailsOn(known);
    const { appId, contentType } = known;
    // One that was saved before is no new one: by now the content may have a colleague's.
    const logo = edited.newCover() ? cover : (known.logo ?? cover);
    const body = { ...details, appId, contentType, logo };
    left.throwIfAborted();
    if (appId) {
      const saved = await this.games.updateGame(appId, body).catch(edited.fail);
      const { title, description, externalId } = saved;
      this.record.set({ ...known, ...details, title, description, externalId, logo: saved.logo ?? logo });
    } else {
      this.record.set(await firstValueFrom(this.creation.save(body)));
    }
  }

  /** The server wants some fields in any case: they stay as a colleague may have left them meanwhile. */
  async saveAdvanced(appId: number, settings: AdvancedSettings, left: AbortSignal): Promise<void> {
    const now = await this.rest.detailsGame(appId, true);
    left.throwIfAborted();
    const { appType, alwaysShowExplanation, durationInSeconds, isBonusContent, bonusContentEndDate } = now;
    const changes = this.changesIn(settings);
    const before = this.knownSettings;
    this.knownSettings = [...before, settings];
    const saving = this.games.updateGame(appId, {
      ...{ appId, appType, alwaysShowExplanation, durationInSeconds, isBonusContent, bonusContentEndDate },
      manualOrderIndex: Math.max(this.opened().manualOrderIndex ?? 0, 0),
      isRepetitionAllowed: settingsOf(now).isRepetitionAllowed,
      ...changes,
    });
    await saving.catch(forgetRefused(() => (this.knownSettings = before)));
  }

  /** The settings that the server has to be told. */
  changesIn(settings: AdvancedSettings): Partial<AdvancedSettings> {
    return Object.assign({}, ...this.knownSettings.map(known => changedSettings(settings, known)));
  }

  private fetchDefaultPicture(): Promise<File | undefined> {
    return firstValueFrom(this.http.get(DEFAULT_PICTURE, { responseType: 'blob' })).then(
      picture => new File([picture], DEFAULT_PICTURE, { type: picture.type }),
      () => undefined,
    );
  }
}
