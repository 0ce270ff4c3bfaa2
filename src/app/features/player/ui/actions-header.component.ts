/*
 * Shows restart, notebook and close buttons, each under its own condition. Restart and close only
 * emit events, while the notebook is a router link that opens or closes a side outlet. The inputs
 * describe the content and the state of the page around it; nothing is stored here, so the parent
 * has to keep them up to date.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentType } from '@app/api/model/app-public-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ContentMode } from '../frame/data/content-frame';

/** The buttons at the top right of the player. What they do is up to the page that shows them. */
@Component({
  selector: 'trelva-actions-header',
  imports: [MatIconButton, MatTooltip, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    @if (resetEnabled()) {
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'restart' | translate"
        (click)="resetContent.emit()"
      >
        <trelva-svg-icon icon="reset--small" size="medium" />
      </button>
    }
    @if (hasNotebook()) {
      <a
        matIconButton
        queryParamsHandling="preserve"
        skipLocationChange
        [attr.aria-label]="'notebook' | translate"
        [attr.aria-expanded]="isDrawerOpened()"
        [matTooltip]="'notebook' | translate"
        [routerLink]="[{ outlets: { side: isDrawerOpened() ? null : ['drawer', 'notebook'] } }]"
        [state]="{ bypassQuizGuard: true }"
      >
        <trelva-svg-icon icon="note--medium" />
      </a>
    }
    @if (sessionType() !== 'LTI') {
      <button matIconButton type="button" [attr.aria-label]="'close' | translate" (click)="close()">
        <trelva-svg-icon icon="close--medium" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      justify-content: flex-end;
      gap: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionsHeaderComponent {
  readonly resetEnabled = input(false, { transform: booleanAttribute });
  /**
   * Turns the notebook link into a toggle: when true, the link sets the side outlet to null and so
   * closes it, and when false it opens drawer/notebook there. If it lagged behind the real drawer,
   * the link would repeat the last step. The link leaves the browser's address unchanged and keeps
   * the query parameters.
   */
  readonly isDrawerOpened = input(false);
  readonly contentType = input<ContentType>();
  readonly isIFrameLoaded = input(false);
  readonly mode = input<ContentMode>();
  /** Who was sent here by another learning platform has nowhere to go back to. */
  readonly sessionType = input<string | null>();

  readonly resetContent = output();
  readonly exit = output();
  readonly exitRoleplay = output();

  /**
   * All three conditions must hold. HTML content whose frame has not loaded yet shows no notebook,
   * nor does a loaded one without a mode.
   */
  protected readonly hasNotebook = computed(
    () => this.contentType() === 'HTML' && this.isIFrameLoaded() && this.mode() === 'ANNOTATION',
  );

  /**
   * Emits exactly one of the two exit events, so a parent that shows roleplay chatbots must listen
   * to exitRoleplay as well. Without a content type it is the plain exit.
   */
  protected close(): void {
    (this.contentType() === 'ROLEPLAY_CHATBOT' ? this.exitRoleplay : this.exit).emit();
  }
}
