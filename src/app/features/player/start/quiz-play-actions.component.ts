/*
 * Offers a link that starts a content and, on request, a menu for playing against somebody. The
 * link's text follows from the play status and its target from the content type. In the menu, a
 * random opponent is a plain link to the play page, while choosing one opens a dialog whose answer
 * becomes part of the address. All the targets are built by the same method from the app and
 * module ids.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentType } from '@app/api/model/app-public-dto';
import { PlayStatus } from '@app/api/model/lot-response-result-dto';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { buildContentUrl } from '../data/content-url';

/**
 * The Record type demands an entry for every play status, so a status added to the API model fails
 * to compile until it has a label here.
 */
const LABELS: Record<PlayStatus, TextKey> = {
  START: 'play_game',
  CONTINUE: 'continue',
  REPEAT: 'repeat',
  DONE: 'repeat',
};

/** Starts the play of a content, alone or against a colleague. */
@Component({
  selector: 'trelva-quiz-play-actions',
  imports: [MatButton, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <a
      [matButton]="appearance()"
      [routerLink]="address(contentType() === 'ROLEPLAY_CHATBOT' ? 'intro' : 'play')"
    >
      {{ label() | translate }}
    </a>
    @if (showOpponentSelector()) {
      <button
        matButton="outlined"
        type="button"
        class="opponent"
        aria-haspopup="menu"
        [attr.aria-label]="'play_against_opponent' | translate"
        (click)="offerOpponents($event.currentTarget)"
      >
        <trelva-svg-icon icon="user--medium" />
      </button>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: 8px;
    }

    a {
      flex: 1 0 auto;
    }

    .opponent {
      min-width: 40px;
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizPlayActionsComponent {
  private readonly dialogs = inject(DialogService);
  private readonly menus = inject(MenuService);
  private readonly router = inject(Router);

  /**
   * Serves as the content's id in the address and as the quizId for the opponent dialog.
   */
  readonly appId = input.required<number>();
  readonly moduleId = input<number>();
  readonly playStatus = input<PlayStatus>();
  readonly contentType = input<ContentType>();
  readonly showOpponentSelector = input(false, { transform: booleanAttribute });
  /** Outlined where a list shows many of them. */
  readonly appearance = input<'filled' | 'outlined' | 'tonal'>('filled');

  /**
   * Without a status the content counts as not yet started.
   */
  protected readonly label = computed(() => LABELS[this.playStatus() ?? 'START']);

  /**
   * Appends path segments to the content's address. With appId 9 and moduleId 5, the call
   * address('versus', 2) gives /learn/5/content/9/versus/2.
   */
  protected address(...page: (string | number)[]): string {
    return [buildContentUrl(this.appId(), this.moduleId()), ...page].join('/');
  }

  /**
   * Passes the clicked button to the menu service along with the entries. The template sends
   * currentTarget, which is the button itself even when the click lands on the icon inside it.
   */
  protected offerOpponents(button: EventTarget | null): void {
    void this.menus.open(button, [
      { text: 'random_opponent', link: this.address('play') },
      { text: 'choose_opponent', run: () => void this.showChooseOpponent() },
    ]);
  }

  private async showChooseOpponent(): Promise<void> {
    // The dialog's code is imported when somebody asks to choose, so a page that merely shows the
    // buttons need not load it.
    const userId = await this.dialogs.open(
      () => import('./choose-opponent-dialog.component').then(m => m.ChooseOpponentDialogComponent),
      { data: { quizId: this.appId() } },
    );
    // Closing without a choice brings no id, and the player stays on the page.
    if (userId) {
      await this.router.navigateByUrl(this.address('versus', userId));
    }
  }
}
