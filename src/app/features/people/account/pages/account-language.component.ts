/*
 * Lists the supported languages as buttons and marks the one the store holds as preferred. A click
 * travels to the server first; the answer then switches the language service and finally updates
 * the store. The mark comes back from the store and is not set by the click.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LanguageService } from '@app/core/language/language.service';
import { SUPPORTED_LANGUAGES } from '@app/core/language/languages';
import { CurrentUserActions, selectPreferredLanguage } from '@app/core/store';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { OwnSettingsService } from '../data/own-settings.service';

/** The choice of the language, which the server keeps for all of the user's devices. */
@Component({
  selector: 'trelva-account-language',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <header class="page-header">
      <h1 class="title-in-bar">{{ 'language' | translate }}</h1>
    </header>
    <div class="card compact">
      @for (language of languages; track language.code) {
        @let isChosen = language.code === chosen();
        <button
          type="button"
          [lang]="language.code"
          [attr.aria-pressed]="isChosen"
          (click)="changePreferredLanguage(language.code)"
        >
          {{ language.name }}
          @if (isChosen) {
            <trelva-svg-icon icon="selected--small" />
          }
        </button>
      }
    </div>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      padding: 16px var(--card-padding);
      border: 0;
      outline-offset: -4px;
      background: none;
      color: inherit;
      font: inherit;
      cursor: pointer;

      + button {
        border-block-start: 1px solid var(--mat-sys-surface-variant);
      }

      &:hover {
        background: var(--hover-ground);
      }

      &[aria-pressed='true'] {
        color: var(--mat-sys-primary);
        font: var(--mat-sys-label-large);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountLanguageComponent {
  private readonly store = inject(Store);
  private readonly settings = inject(OwnSettingsService);
  private readonly languageService = inject(LanguageService);

  protected readonly languages = SUPPORTED_LANGUAGES;
  /**
   * Follows the store, so the pressed state moves only after the dispatch in
   * `changePreferredLanguage`.
   */
  protected readonly chosen = this.store.selectSignal(selectPreferredLanguage);

  /**
   * Expects the `code` of a supported language, the same value that the template compares with
   * `chosen`.
   */
  protected changePreferredLanguage(preferredLanguage: string): void {
    // Both effects wait inside the subscription. If the request fails, the texts and the mark stay
    // with the old language and do not disagree with the server.
    this.settings.save({ properties: { preferredLanguage } }).subscribe(({ properties }) => {
      // The server's answer has precedence over the click. If `de` was clicked and the answer
      // carries no `properties`, `de` is used.
      const lang = properties?.preferredLanguage ?? preferredLanguage;
      // Changes the language in use, while the dispatch below records it as the preference; `lang`
      // feeds both, so they cannot differ.
      this.languageService.changeLanguage(lang);
      this.store.dispatch(CurrentUserActions.changePreferredLanguage({ lang }));
    });
  }
}
