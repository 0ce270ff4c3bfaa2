import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A picture of a text or question, centred; a click opens it large in a window of its own. */
@Component({
  selector: 'trelva-quiz-image',
  imports: [TranslatePipe],
  template: `
    <a
      data-gallery
      target="_blank"
      rel="noreferrer noopener"
      [attr.aria-label]="'open_image' | translate"
      [href]="logoUrl()"
    >
      <img [src]="logoUrl()" alt="" (error)="failed.emit()" />
    </a>
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }

    img {
      max-width: 100%;
      max-height: 540px;
      border-radius: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizImageComponent {
  readonly logoUrl = input.required<string>();

  readonly failed = output();
}
