/*
 * Wraps the shared spinner and turns its inputs into classes, which set the custom properties for
 * size and direction or the alignment of the text.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';

/** The spinner with its text below it, and in larger sizes. */
@Component({
  selector: 'trelva-loading',
  imports: [LoadingSpinnerComponent],
  template: `
    <trelva-loading-spinner
      [class]="size()"
      [class.stacked]="!inline()"
      [class.at-start]="!centered()"
      [hideText]="!label()"
    />
  `,
  styles: `
    :host {
      display: block;

      --spinner-size: 16px;
    }

    .medium {
      --spinner-size: 32px;
    }

    .large {
      --spinner-size: 64px;
    }

    .stacked {
      --spinner-direction: column;
    }

    .at-start {
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {
  /**
   * Without a size the 16px of the host are inherited; a class on the spinner itself overrides
   * them.
   */
  readonly size = input<'medium' | 'large'>();
  /**
   * On by default, like the label: a bare attribute means true, so only an explicit false turns it
   * off.
   */
  readonly centered = input(true, { transform: booleanAttribute });
  readonly label = input(true, { transform: booleanAttribute });
  readonly inline = input(false, { transform: booleanAttribute });
}
