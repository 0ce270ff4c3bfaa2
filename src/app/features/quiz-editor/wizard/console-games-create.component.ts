import { ChangeDetectionStrategy, Component, inject, input, output, signal, viewChild } from '@angular/core';
import { MatProgressBar } from '@angular/material/progress-bar';
import { errorCodeOf } from '@app/core/util/error-code';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AdvancedSettings } from '../advanced/advanced-settings';
import { GameEditAdvancedComponent } from '../advanced/game-edit-advanced.component';
import { GamesEditContentLtiComponent } from '../external/games-edit-content-lti.component';
import { GamesEditContentVrComponent } from '../external/games-edit-content-vr.component';
import { GameEditContentComponent } from '../levels/game-edit-content.component';
import { LevelsService } from '../levels/levels.service';
import { ContentLibraryEditorBridgeComponent } from './content-library-editor-bridge.component';
import { EditorRequest, GameDataService, GameDetails } from './game-data.service';
import { Saving } from './saving';
import { WizardService } from './wizard.service';

/** The steps of the quiz editor. All of them stay alive, so that going back and forth loses nothing typed. */
@Component({
  selector: 'trelva-edit-game',
  imports: [
    ContentLibraryEditorBridgeComponent,
    GameEditAdvancedComponent,
    GameEditContentComponent,
    GamesEditContentLtiComponent,
    GamesEditContentVrComponent,
    MatProgressBar,
    RecordStateComponent,
    TranslatePipe,
  ],
  templateUrl: './console-games-create.component.html',
  styleUrl: './console-games-create.component.scss',
  providers: [GameDataService, LevelsService, WizardService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsoleGamesCreateComponent {
  protected readonly wizard = inject(WizardService);
  protected readonly content = inject(GameDataService);
  protected readonly levels = inject(LevelsService);
  private readonly notices = inject(SnackBarNotificationService);

  readonly request = input.required<EditorRequest>();

  readonly gameFinishEdit = output();

  private readonly details = viewChild(ContentLibraryEditorBridgeComponent);
  private readonly scenario = viewChild(GamesEditContentVrComponent);
  private readonly tool = viewChild(GamesEditContentLtiComponent);

  protected readonly gameData = new LoadedRecord({
    query: this.request,
    load: request => this.content.load(request),
    loaded: ({ game, levels }) => {
      this.content.open(game);
      this.levels.open(levels);
    },
  });
  protected readonly saving = new Saving();
  protected readonly externalIdExists = signal(false);
  /** The page before takes a moment to come; another click meanwhile would go back twice. */
  private isLeaving = false;

  protected async updateGameData(details: GameDetails): Promise<void> {
    const isSaved = await this.saving.run(async () => {
      this.externalIdExists.set(false);
      try {
        return await this.content.saveGame(details);
      } catch (error) {
        if (errorCodeOf(error) !== 'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS') {
          throw error;
        }
        this.externalIdExists.set(true);
        return false;
      }
    });
    if (isSaved) {
      this.details()?.both.markAsPristine();
      this.wizard.open(1);
    }
  }

  protected async finish(appId: number, settings: AdvancedSettings): Promise<void> {
    // The step indicator leads past a step without saving it.
    const unsaved = [this.details()?.both, (this.scenario() ?? this.tool())?.form].findIndex(
      form => form?.dirty,
    );
    if (unsaved >= 0) {
      this.wizard.open(unsaved);
      this.notices.warning('step_not_saved');
      return;
    }
    if (!this.isLeaving && (await this.saving.run(() => this.content.saveAdvanced(appId, settings)))) {
      this.isLeaving = true;
      this.gameFinishEdit.emit();
    }
  }
}
