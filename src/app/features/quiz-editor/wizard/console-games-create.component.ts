import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatProgressBar } from '@angular/material/progress-bar';
import { Router } from '@angular/router';
import { errorCodeOf } from '@app/core/util/error-code';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AdvancedSettings } from '../advanced/advanced-settings';
import { GameEditAdvancedComponent } from '../advanced/game-edit-advanced.component';
import { GamesEditContentLtiComponent } from '../external/games-edit-content-lti.component';
import { GamesEditContentVrComponent } from '../external/games-edit-content-vr.component';
import { DirtyModalWarning } from '../items/dirty-modal-warning';
import { GameEditContentComponent } from '../levels/game-edit-content.component';
import { LevelsService } from '../levels/levels.service';
import { ContentLibraryEditorBridgeComponent } from './content-library-editor-bridge.component';
import { EditorRequest, GameDataService } from './game-data.service';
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
export class ConsoleGamesCreateComponent implements PageWithForm {
  protected readonly wizard = inject(WizardService);
  protected readonly content = inject(GameDataService);
  protected readonly levels = inject(LevelsService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly dialogs = inject(MatDialog);

  readonly request = input.required<EditorRequest>();

  readonly gameFinishEdit = output();
  /** The first save has given a new content its id. */
  readonly created = output<number>();

  private readonly details = viewChild(ContentLibraryEditorBridgeComponent);
  private readonly scenario = viewChild(GamesEditContentVrComponent);
  private readonly tool = viewChild(GamesEditContentLtiComponent);
  private readonly levelsStep = viewChild(GameEditContentComponent);
  protected readonly advanced = viewChild(GameEditAdvancedComponent);

  protected readonly gameData = new LoadedRecord({
    query: this.request,
    load: request => this.content.load(request),
    loaded: ({ game, levels }) => {
      this.content.open(game);
      this.levels.open(levels);
      this.wizard.restart();
    },
  });
  protected readonly saving = new Saving();
  protected readonly externalIdExists = signal(false);
  /** The page before takes a moment to come; another click meanwhile would go back twice. */
  private isLeaving = false;

  constructor() {
    // A question that is still open goes with the page.
    inject(DestroyRef).onDestroy(() => this.openForms().forEach(form => form.discard()));
    const { currentNavigation } = inject(Router);
    // The page before may have failed to open.
    effect(() => {
      if (!currentNavigation()) {
        this.isLeaving = false;
      }
    });
  }

  isFormDirty(): boolean {
    return (
      this.unsavedStep() >= 0 ||
      this.areSettingsChanged() ||
      this.levels.isReordering() ||
      this.openForms().some(form => form.isFormDirty())
    );
  }

  protected async updateGameData(): Promise<void> {
    const details = this.details();
    // Whoever only passes through must not undo what a colleague has changed meanwhile.
    if (!details || (this.content.opened().logo && !details.both.dirty)) {
      this.wizard.open(1);
      return;
    }
    const isNew = !this.content.game().appId;
    const isSaved = await this.saving.run(async left => {
      this.externalIdExists.set(false);
      try {
        await this.content.saveGame(details, left);
        details.settle();
        return true;
      } catch (error) {
        if (errorCodeOf(error) !== 'LEARNING_CONTENT_EXTERNAL_ID_ALREADY_EXISTS') {
          throw error;
        }
        this.externalIdExists.set(true);
        return false;
      }
    });
    if (isSaved) {
      this.wizard.open(1);
      const { appId } = this.content.game();
      if (isNew && appId) {
        this.created.emit(appId);
      }
    }
  }

  protected async finish(appId: number, settings: AdvancedSettings): Promise<void> {
    // The step indicator leads past a step without saving it.
    const unsaved = this.unsavedStep();
    if (unsaved >= 0) {
      this.wizard.open(unsaved);
      this.notices.warning('step_not_saved');
      return;
    }
    const save = async (left: AbortSignal) => {
      await this.content.saveAdvanced(appId, settings, left);
      this.advanced()?.form.markAsPristine();
    };
    if (!this.isLeaving && (await this.saving.run(save))) {
      this.isLeaving = true;
      this.gameFinishEdit.emit();
    }
  }

  /** The first step that holds something unsaved; -1 when none does. The settings are saved by leaving. */
  private unsavedStep(): number {
    const content = (this.scenario() ?? this.tool())?.form.dirty ?? this.levelsStep()?.isDirty();
    return [this.details()?.both.dirty, content].indexOf(true);
  }

  /** There is something to lose: a field that was changed back doesn't count. */
  private areSettingsChanged(): boolean {
    const advanced = this.advanced();
    return !!advanced?.form.dirty && Object.keys(this.content.changesIn(advanced.settings())).length > 0;
  }

  private openForms(): DirtyModalWarning<unknown>[] {
    return this.dialogs.openDialogs
      .map(({ componentInstance }) => componentInstance as unknown)
      .filter(dialog => dialog instanceof DirtyModalWarning);
  }
}
