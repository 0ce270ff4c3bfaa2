/*
 * Shows a copy button as soon as the store holds a frontend URL, and nothing before that. A click
 * joins that URL and the given path and hands the result to the shared copy function, which also
 * reports the outcome to the user.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { selectFrontendUrl } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCopyLink } from './copy-link';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** Copies the full web address of a page of the client. */
@Component({
  selector: 'trelva-content-share-link',
  imports: [MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    @if (frontendUrl(); as frontendUrl) {
      <button
        type="button"
        matIconButton
        [attr.aria-label]="'copy_link' | translate"
        [matTooltip]="'copy_link' | translate"
        (click)="copy($event, frontendUrl)"
      >
        <trelva-svg-icon icon="external-link--medium" />
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentShareLinkComponent {
  private readonly copyLink = injectCopyLink();

  /** Begins with a slash. */
  readonly urlPath = input.required<string>();

  protected readonly frontendUrl = inject(Store).selectSignal(selectFrontendUrl);

  protected copy(click: Event, frontendUrl: string): void {
    // A card around this icon may be a link itself.
    click.preventDefault();
    // Cancelling the default alone would still let click handlers further up run, such as a router
    // link's.
    click.stopPropagation();
    void this.setUrlToClipboard(frontendUrl, this.urlPath());
  }

  /**
   * The two parts are joined as they are: a frontend URL that ended in a slash would give two in a
   * row.
   */
  setUrlToClipboard(frontendUrl: string, urlPath: string): Promise<void> {
    return this.copyLink(frontendUrl + urlPath);
  }
}
