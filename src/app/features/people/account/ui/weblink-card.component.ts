/*
 * Shows a company link as a card with its logo, its title and a description that folds when it is
 * long. The logo and the title lead to different places: the logo opens its own full picture, the
 * title opens the web address in a new tab. Content that the parent puts inside the card comes
 * last.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { WeblinkDTO } from '@app/api/model/weblink-dto';
import { webAddress } from '@app/core/util/web-address';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';

/** One of the company's links; what is put into it stands at its end. */
@Component({
  selector: 'trelva-weblink-card',
  imports: [ReadMoreComponent, SvgIconComponent],
  template: `
    @let title = link().linkText || link().url;
    @if (link().logo; as logo) {
      <a class="logo" data-gallery="weblinks" [href]="logo.url"
        ><img loading="lazy" [alt]="title" [src]="logo.tiny || logo.url"
      /></a>
    } @else {
      <span class="logo"><trelva-svg-icon icon="link--medium" /></span>
    }
    <div class="text">
      <a target="_blank" rel="noopener noreferrer" [href]="address()" [title]="link().url">{{ title }}</a>
      @if (link().description; as description) {
        <trelva-read-more [content]="description" [maxContainerHeight]="72" />
      }
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      gap: 16px;
      padding: 16px;
    }

    .logo {
      display: grid;
      flex: none;
      place-items: center;
      width: 48px;
      height: 48px;
      overflow: hidden;
      border-radius: 8px;
      background: var(--mat-sys-surface-variant);
      color: var(--mat-sys-on-surface-variant);
    }

    img {
      width: 48px;
      height: 48px;
      object-fit: cover;
    }

    .text {
      flex: 1;
      align-self: center;
      min-width: 0;
      overflow-wrap: anywhere;

      > a {
        font: var(--mat-sys-title-medium);
      }
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeblinkCardComponent {
  /**
   * Most fields may be missing: the title falls back from `linkText` to the url, the small picture
   * from `tiny` to the full logo, and without a logo an icon takes its place.
   */
  readonly link = input.required<WeblinkDTO>();

  /**
   * The stored url goes through `webAddress` before it becomes the target, while the tooltip keeps
   * it as it was entered. A missing url is passed on as an empty string.
   */
  protected readonly address = computed(() => webAddress(this.link().url ?? ''));
}
