/*
 * Takes every way out of a step, a level or the whole content. Actions reach proceedToNext from
 * the layout's output and from the play service's skipTo$; it either moves on within the level or
 * ends in leave, which replaces the URL. The play service and the roleplay session are provided
 * here, so the page and its children share one instance of each. The drawer is the named outlet
 * "side": its route events set isDrawerOpened, and closing it means going back in the history.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { ContentType } from '@app/api/model/app-public-dto';
import { ModuleSidebarDTO } from '@app/api/model/module-sidebar-dto';
import { UnlockedLearningContent } from '@app/api/model/unlocked-learning-content';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { objectAddress } from '@app/core/util/object-address';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { PageToReload } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { buildContentUrl, findNextContentId } from '../../data/content-url';
import { UnlockResults } from '../../unlock/unlock-results';
import { QuizProceedAction } from '../data/play-sequence';
import { exitOf } from '../data/quiz-play-exit.guard';
import { QuizPlayService } from '../data/quiz-play.service';
import { RoleplaySession } from '../../roleplay/data/roleplay-session';
import { playPageSession } from '../data/play-page-session';
import { QuizBaseLayoutComponent } from '../ui/quiz-base-layout.component';

/**
 * For these the layout loses its maximum width of 1056px plus padding.
 */
const FULL_WIDTH: readonly ContentType[] = ['LTI', 'XAPI', 'HTML'];

/** Plays one content, and decides where the learner goes from there. */
@Component({
  selector: 'trelva-quiz-play-page',
  imports: [QuizBaseLayoutComponent, RouterOutlet],
  providers: [QuizPlayService, { provide: RoleplaySession, useFactory: playPageSession }],
  template: `
    <div class="page-fixed">
      <trelva-quiz-base-layout
        [class.full-width]="isFullWidth()"
        [attr.inert]="isDrawerOpened() && !isLarge() ? '' : null"
        [isDrawerOpened]="isDrawerOpened()"
        (proceedTo)="proceedToNext($event)"
        (showUnlockableContentResultDialog)="showUnlockableContentResultDialog($event)"
        (deactivateDrawer)="deactivateDrawer()"
      />
      <aside [hidden]="!isDrawerOpened()">
        <router-outlet
          name="side"
          (activate)="isDrawerOpened.set(true)"
          (deactivate)="isDrawerOpened.set(false)"
        />
      </aside>
    </div>
  `,
  styles: `
    .page-fixed {
      position: relative;
      display: flex;
    }

    trelva-quiz-base-layout {
      flex: 1;
      min-width: 0;
      max-width: calc(1056px + 2 * var(--page-padding));
      margin-inline: auto;
    }

    .full-width {
      max-width: none;
    }

    aside {
      position: absolute;
      inset: 0;
      z-index: 2;
      overflow: hidden auto;
      background: var(--mat-sys-surface);

      @media (min-width: 1194px) {
        position: relative;
        flex: none;
        width: 400px;
        border-inline-start: 1px solid var(--mat-sys-outline-variant);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizPlayPageComponent implements PageToReload {
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(LearnersRouteHistoryService);
  private readonly route = inject(ActivatedRoute);
  private readonly unlockResults = inject(UnlockResults);
  /** The exit guard reads these three. */
  readonly play = inject(QuizPlayService);
  readonly roleplay = inject(RoleplaySession);
  /**
   * Undefined until the view has been created, so a reader has to allow for that.
   */
  readonly layout = viewChild(QuizBaseLayoutComponent);

  /**
   * On a small screen the open drawer covers the layout, which is then made inert to keep focus
   * and clicks out of it. On a large one both stand side by side and stay usable.
   */
  protected readonly isLarge = isLargeScreen();
  /**
   * Follows the outlet's activate and deactivate events and is set nowhere else, so it can't
   * disagree with the route.
   */
  protected readonly isDrawerOpened = signal(false);
  protected readonly isFullWidth = computed(() => FULL_WIDTH.includes(this.play.details().contentType));

  constructor() {
    // takeUntilDestroyed without an argument needs an injection context, so this has to stay in
    // the constructor.
    this.play.skipTo$.pipe(takeUntilDestroyed()).subscribe(action => this.proceedToNext(action));
  }

  /** Answers are kept in this tab alone. A reload that the client has offered finds them again, but no conversation. */
  losesByReload(): boolean {
    // With isKept the result is false whatever exitOf says. Otherwise 'unsent' is a loss in
    // itself, while 'ask' counts only once something is underway: 'ask' in a roleplay that can't
    // be ended yet gives false.
    const exit = exitOf(this);
    const isKept = this.play.isRenewed && !this.play.isRoleplay();
    return !isKept && (exit === 'unsent' || (exit === 'ask' && this.isUnderway()));
  }

  protected proceedToNext(action: QuizProceedAction): void {
    // The Record type makes the compiler demand a way for each action. They are functions, so that
    // only the chosen one runs.
    const ways: Record<QuizProceedAction, () => unknown> = {
      STEP: () => this.play.proceedToNextStep(),
      LEVEL: () => this.play.goNextLevel(),
      FINISH: () => this.finish(),
      EXIT: () => this.exit(),
    };
    ways[action]();
  }

  protected async showUnlockableContentResultDialog(contents?: UnlockedLearningContent[]): Promise<void> {
    // The third argument says whether there is a next content to offer. The answer goes straight
    // to leave, where undefined means staying.
    await this.leave(await this.unlockResults.ask(contents, this.play.moduleId(), !!this.nextContentId()));
  }

  protected deactivateDrawer(): void {
    // Without this check a call with the drawer closed would still go back, and so away from the
    // content.
    if (this.isDrawerOpened()) {
      void this.history.goBack({ bypassQuizGuard: true });
    }
  }

  private isUnderway(): boolean {
    // While no level is loaded this is false.
    return this.play.isRoleplay() ? this.roleplay.canEnd() : !!this.play.level.value()?.isUnderway();
  }

  private async finish(): Promise<void> {
    // Three results: false without a next content, as && then skips the dialog; the learner's
    // choice where there is one; undefined if the dialog was closed without a choice, and then
    // leave does nothing.
    const goNext =
      !!this.nextContentId() &&
      (await this.dialogs.open(ConfirmationDialogComponent, {
        data: {
          title: 'continue_to_the_next_content',
          message: 'do_you_want_to_continue_to_next_content_or_exit',
          primaryButtonText: 'next_content',
          secondaryButtonText: 'exit',
        },
      }));
    await this.leave(goNext);
  }

  private async exit(): Promise<void> {
    // Both are read before the first await, so the whole method works with the same level and
    // module.
    const [level, moduleId] = [this.play.level.value(), this.play.moduleId()];
    // Comes first, because the usual way out leads to the content's own page. Without a module
    // there is no other address, and the usual way is taken.
    if (moduleId && level?.refusal() === 'withdrawn') {
      await this.history.replaceUrl(objectAddress('module', moduleId)); // Its own page is gone, too.
      return;
    }
    this.unlockResults.announce(this.unlocks(), moduleId);
    // Of a level that is saved without a result there is nothing left to see here.
    const bypassDialog = level?.submission() === 'sent' && !level.submitResponse();
    // Replaces leave's default of true: the flag is true here only for a level that was sent and
    // has no response. With no level at all it is false.
    await this.leave(false, { bypassDialog });
  }

  /** To the next content or to this one's own page; a question that was only closed leads nowhere. */
  private async leave(goNext: boolean | undefined, state = { bypassDialog: true }): Promise<void> {
    // Compares with undefined on purpose: false is an answer too and leads to this content's own
    // page. A plain truth test would keep the learner here after choosing to exit.
    if (goNext !== undefined) {
      const address = buildContentUrl(
        this.play.details().quizId,
        this.play.moduleId(),
        this.nextContentId(),
        goNext,
      );
      await this.history.replaceUrl(address, { state });
    }
  }

  /** None where it is still locked. */
  private nextContentId(): number | undefined {
    // The outline may sit in the data of any route above this one. The search runs from the root
    // downwards and takes the first it finds.
    const outlines = this.route.snapshot.pathFromRoot.map(
      ({ data }) => data['sidebar'] as ModuleSidebarDTO | undefined,
    );
    const next = findNextContentId(outlines.find(Boolean), this.play.details().quizId);
    // Only an entry that names the next content as locked holds it back. With 7 as next, { id: 7,
    // isLocked: true } gives undefined; no entry for 7, or no response yet, gives 7.
    return this.unlocks()?.some(({ id, isLocked }) => id === next && isLocked) ? undefined : next;
  }

  private unlocks(): UnlockedLearningContent[] | undefined {
    // Undefined until the level has been submitted and its response has come.
    return this.play.level.value()?.submitResponse()?.unlockedLearningContent;
  }
}
