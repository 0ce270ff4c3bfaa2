/*
 * Puts the privacy notice before a roleplay and leads on from it in one of two directions. Going
 * back returns to the content's own address, while agreeing replaces the notice by the
 * conversation page below that address. Language and session type come from the store, and the
 * link to the privacy policy follows the language. In the mobile shell a click on that link goes
 * through the browser plugin instead of the anchor.
 */
import { injectOpenFeedback } from '@app/shared/dialogs/feedback-dialog/open-feedback';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { selectPreferredLanguage, selectSessionType } from '@app/core/store';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ActionsHeaderComponent } from '../../ui/actions-header.component';
import { routedContent } from '../data/routed-content';
import { settings } from '@app/core/start/settings';

/** Explains the exercise and asks for the learner's consent. */
@Component({
  selector: 'trelva-roleplay-intro',
  imports: [ActionsHeaderComponent, MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <section class="page page-reading">
      <trelva-actions-header [sessionType]="sessionType()" (exit)="backToDetailPage()" />
      <div class="card">
        <trelva-svg-icon class="emblem" icon="permissions--small" size="large" />
        <h1>{{ 'privacy_and_consent' | translate }}</h1>
        <p [innerHTML]="'roleplay_chatbot_phrase_1' | translate"></p>
        <p [innerHTML]="'roleplay_chatbot_phrase_2' | translate"></p>
        <p [innerHTML]="'roleplay_chatbot_phrase_3' | translate"></p>
        <p>
          {{ 'roleplay_chatbot_phrase_4' | translate }}&nbsp;<a
            target="_blank"
            rel="noopener noreferrer"
            [href]="privacyPolicy()"
            (click)="openLink($event)"
            >{{ 'privacy_policy' | translate }}</a
          >.
        </p>
        <p [innerHTML]="'roleplay_chatbot_phrase_5' | translate"></p>
        <p [innerHTML]="'roleplay_chatbot_phrase_6' | translate"></p>
        <footer>
          <button matButton (click)="openFeedbackForm()">{{ 'submit_feedbacks' | translate }}</button>
          <button matButton="filled" (click)="navigateToChatbot()">{{ 'i_agree' | translate }}</button>
        </footer>
      </div>
    </section>
  `,
  styles: `
    trelva-actions-header {
      justify-content: end;
      margin: 0 -10px 8px;
    }

    .card {
      display: grid;
      gap: 16px;
    }

    .emblem {
      box-sizing: content-box;
      padding: 12px;
      border-radius: 50%;
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-primary);
    }

    p {
      font: var(--mat-sys-body-large);
    }

    a {
      text-decoration: underline;
    }

    footer {
      display: flex;
      flex-wrap: wrap;
      justify-content: end;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoleplayIntroComponent {
  private readonly history = inject(LearnersRouteHistoryService);
  private readonly plugins = inject(ShellPluginsService);
  private readonly store = inject(Store);

  private readonly content = routedContent();
  private readonly language = this.store.selectSignal(selectPreferredLanguage);
  protected readonly sessionType = this.store.selectSignal(selectSessionType);
  /**
   * Tries the learner's language, then `en-US`, then falls back to an empty string, so the
   * template gets a string in each case. With the language `fr` and no entry for it, the `en-US`
   * address is used. Being computed, the link changes with the language in the store.
   */
  protected readonly privacyPolicy = computed(
    () => settings.privacyPolicies[this.language() ?? ''] ?? settings.privacyPolicies['en-US'] ?? '',
  );
  protected readonly openFeedbackForm = injectOpenFeedback();

  /**
   * Passes `bypassDialog` along in the navigation state, which the conversation page does not do
   * when it goes back to the same address.
   */
  backToDetailPage(): void {
    void this.history.replaceUrl(this.content().address, { state: { bypassDialog: true } });
  }

  /**
   * The step itself stands for the agreement. With the address `/a/b` it leads to `/a/b/roleplay`,
   * where the resolvers of that route fetch the play details and the parameters.
   */
  navigateToChatbot(): void {
    void this.history.replaceUrl(`${this.content().address}/roleplay`);
  }

  protected openLink(click: Event): void {
    if (isInMobileShell()) {
      // Without this the anchor would also follow its `href` with `target="_blank"`, next to the
      // plugin's browser. Outside the shell the click is left alone and the anchor does the work.
      click.preventDefault();
      void this.plugins.getBrowser().open({ url: this.privacyPolicy() });
    }
  }
}
