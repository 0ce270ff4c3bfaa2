import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  booleanAttribute,
  input,
} from '@angular/core';
import { InternalLinkHandlerDirective } from '@app/shared/text/internal-link-handler/internal-link-handler.directive';
import { LinkifyPipe } from '@app/shared/text/pipes/linkify.pipe';
import { MarkdownPipe } from '@app/shared/text/pipes/markdown.pipe';

/** The text of a message: as it was typed with its addresses as links, or written in Markdown. */
@Component({
  selector: 'trelva-chat-message-text',
  imports: [LinkifyPipe, MarkdownPipe],
  template: `
    @if (isMarkdown()) {
      <div class="markdown" [innerHTML]="message().message | markdown"></div>
    } @else {
      @let html = message().message | linkify;
      <!-- Most texts have no link, and are spared the sanitiser's parsing. -->
      @if (html.includes('</a>')) {
        <div class="typed" [innerHTML]="html"></div>
      } @else {
        <div class="typed" [textContent]="message().message"></div>
      }
    }
  `,
  styleUrl: './chat-message-text.component.scss',
  hostDirectives: [InternalLinkHandlerDirective],
  // The styles have to reach what the text brings along.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageTextComponent {
  readonly message = input.required<{ message?: string | null }>();
  readonly isMarkdown = input(false, { transform: booleanAttribute });
}
