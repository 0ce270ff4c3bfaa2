/*
 * Takes a learner from the choice of parameters to a running roleplay conversation. State flows
 * one way: `start` holds the chosen values, `channel` turns them into a channel id through the
 * API, and `session` works on that id. The template follows the same chain, with the setup form
 * while `start` is empty, the conversation once there is a channel id, and the state of the
 * request otherwise. A restart goes back to the head of the chain by setting `start` again.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RoleplayChatbotParameterDTO } from '@app/api/model/roleplay-chatbot-parameter';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { selectSessionType } from '@app/core/store';
import { routeData } from '@app/shared/layout/route-data';
import { PageToReload } from '@app/shared/dialogs/unsaved-changes/hold-reload';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ActionsHeaderComponent } from '../../ui/actions-header.component';
import { RoleplaySession } from '../data/roleplay-session';
import { routedContent } from '../data/routed-content';
import { RoleplayChatbotContainerComponent } from '../ui/roleplay-chatbot-container.component';
import { ParameterValue, RoleplaySetupComponent } from '../ui/roleplay-setup.component';

/** Sets a roleplay up, where it has parameters, and holds its conversation. */
@Component({
  selector: 'trelva-roleplay-chatbot',
  imports: [
    ActionsHeaderComponent,
    MatButton,
    RecordStateComponent,
    RoleplayChatbotContainerComponent,
    RoleplaySetupComponent,
    TranslatePipe,
  ],
  template: `
    <div class="page-fixed">
      <header>
        <h1 class="visually-hidden">{{ content().details.title }}</h1>
        @if (start()) {
          <button
            matButton="outlined"
            disabledInteractive
            [disabled]="!session.canEnd()"
            (click)="session.endSession()"
          >
            {{ (sessionType() === 'LTI' ? 'end_session' : 'get_feedback') | translate }}
          </button>
        }
        <trelva-actions-header
          contentType="ROLEPLAY_CHATBOT"
          [resetEnabled]="!!start()"
          [sessionType]="sessionType()"
          (resetContent)="session.openRestartDialog()"
          (exitRoleplay)="backToDetailPage()"
        />
      </header>
      @if (!start()) {
        <div class="setup">
          <trelva-roleplay-setup
            [params]="parameters()"
            (submitted)="start.set({ parameterValues: $event })"
          />
        </div>
      } @else if (session.channelId(); as channelId) {
        <trelva-roleplay-chatbot-container [rolePlayChatChannelId]="channelId" />
      } @else {
        <trelva-record-state [record]="channel" />
      }
    </div>
  `,
  styles: `
    .page-fixed {
      display: flex;
      flex-direction: column;
      box-sizing: border-box;
      padding-inline: var(--page-padding);
    }

    header {
      position: relative;
      display: flex;
      align-items: center;
      width: 100%;
      max-width: 880px;
      min-height: 44px;
      margin-inline: auto;
      padding-block: calc(var(--page-padding) * 0.75);
    }

    trelva-actions-header {
      margin-inline: auto -10px;
    }

    .setup,
    trelva-roleplay-chatbot-container {
      flex: 1;
      min-height: 0;
    }

    .setup {
      overflow: hidden auto;
    }

    @media (max-height: 480px) {
      .page-fixed {
        overflow: hidden auto;
      }

      trelva-roleplay-chatbot-container {
        flex: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayChatbotComponent implements PageToReload {
  private readonly api = inject(QuizLogicApiService);
  private readonly history = inject(LearnersRouteHistoryService);

  protected readonly sessionType = inject(Store).selectSignal(selectSessionType);
  protected readonly parameters = routeData<RoleplayChatbotParameterDTO[]>('parameters');
  readonly content = routedContent();
  /** What the session starts with; nothing while it is being set up. Each new value starts a new one. */
  protected readonly start = linkedSignal(() => this.firstStart());
  /**
   * Asks for a new channel with the value of `start` as the body. While the setup form is open
   * that value is undefined, and the template shows neither the channel nor its state.
   */
  protected readonly channel = new LoadedRecord({
    query: this.start,
    load: body => {
      const { contentId, moduleId } = this.content();
      return this.api
        .getNextPlayableLotForRoleplayChatbotUsingPOST(contentId, moduleId, body)
        .pipe(map(({ lot }) => lot.rolePlayChatChannelId));
    },
  });
  /**
   * Has to come after `channel`, because field initializers run in order and `channel.value` is
   * read here at once. The other members are functions, which look up the current content when
   * they are called.
   */
  readonly session = new RoleplaySession({
    channelId: this.channel.value,
    contentId: () => this.content().contentId,
    moduleId: () => this.content().moduleId,
    // With parameters this sets undefined and brings the setup form back; without any it sets a
    // fresh object, which starts the next session directly.
    restart: () => this.start.set(this.firstStart()),
  });

  /**
   * Uses the same condition that enables the button for ending the session, so the two cannot
   * disagree.
   */
  losesByReload(): boolean {
    return this.session.canEnd();
  }

  /**
   * Asks no question itself; the route of this page has `RoleplayLeaveGuard` for leaving.
   */
  backToDetailPage(): void {
    void this.history.replaceUrl(this.content().address);
  }

  /**
   * Returns a new object on each call where there are no parameters. Signals compare by identity,
   * so a shared constant would leave `start` unchanged and a restart would do nothing. Two
   * parameters, for example, give undefined, which means that the learner has to fill in the form
   * first.
   */
  private firstStart(): { parameterValues: ParameterValue[] } | undefined {
    return this.parameters().length ? undefined : { parameterValues: [] };
  }
}
