/*
 * Stacks an icon, a title, a text and a button in a centred column, and leaves out the icon, title
 * or button when its input is empty. It holds no state and decides nothing: a press on the button
 * is passed on to the parent.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** What a list or page shows instead of its contents. All texts are translation keys. */
@Component({
  selector: 'trelva-empty-view',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    @if (icon(); as icon) {
      <trelva-svg-icon [icon]="icon" [iconClass]="iconClass() || 'svg-icon--largest'" />
    }
    @if (captionTitle(); as title) {
      <h2>{{ title | translate }}</h2>
    }
    <p>{{ caption() ?? '' | translate }}</p>
    @if (buttonText(); as text) {
      <button matButton="outlined" [class.large-only]="hideButton()" (click)="buttonClick.emit()">
        {{ text | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      max-width: 480px;
      margin-inline: auto;
      text-align: center;
    }

    :host(.spacious) {
      padding-block: 140px;
    }

    trelva-svg-icon {
      margin-block-end: 16px;
    }

    h2 {
      margin-block-end: 4px;
      font: var(--mat-sys-title-medium);
    }

    p {
      color: var(--mat-sys-on-surface-variant);
    }

    button {
      margin-block-start: 16px;
    }

    @media (max-width: 1193px) {
      :host {
        padding-inline: 16px;
      }

      .large-only {
        display: none;
      }
    }
  `,
  host: { '[class.spacious]': "paddingY() === 'largest'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyViewComponent {
  readonly icon = input<IconName | ''>();
  /**
   * Replaces the default 'svg-icon--largest' and isn't added to it.
   */
  readonly iconClass = input<string>();
  readonly captionTitle = input<string>();
  /**
   * The paragraph is rendered even without a caption, then with an empty text.
   */
  readonly caption = input<string>();
  /**
   * With hideButton set, the button stays in the DOM and is only hidden by style, up to a width of
   * 1193px.
   */
  readonly buttonText = input<string>();
  /** Leaves the button out on small screens. */
  readonly hideButton = input(false, { transform: booleanAttribute });
  /**
   * Only 'largest' adds the 140px above and below; any other value gives no such padding.
   */
  readonly paddingY = input('largest');

  readonly buttonClick = output();
}
