import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { isImageMimeType } from '@app/shared/files/file/file.service';
import { InternalLinkHandlerDirective } from '../internal-link-handler/internal-link-handler.directive';
import { LinkifyPipe } from '../pipes/linkify.pipe';
import { MarkdownPipe } from '../pipes/markdown.pipe';
import { SanitizeHtmlPipe } from '../pipes/sanitize-html.pipe';
import { QuizImageComponent } from '@app/shared/media/quiz-image.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VideoComponent } from '@app/shared/media/video.component';

/** A text that people wrote, plain, Markdown or rich, cut to a height with a toggle to read the rest. */
@Component({
  selector: 'trelva-read-more',
  imports: [
    InternalLinkHandlerDirective,
    LinkifyPipe,
    MarkdownPipe,
    QuizImageComponent,
    SanitizeHtmlPipe,
    SvgIconComponent,
    TranslatePipe,
    VideoComponent,
  ],
  templateUrl: './read-more.component.html',
  styleUrl: './read-more.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReadMoreComponent {
  readonly content = input<string | null | undefined>('');
  readonly isMarkdown = input(false, { transform: booleanAttribute });
  readonly isRichText = input(false, { transform: booleanAttribute });
  readonly isShowAll = input(false, { transform: booleanAttribute });
  /** The toggle shows but does nothing, where the card around it takes the click. */
  readonly disableReadMore = input(false, { transform: booleanAttribute });
  readonly explanationMedia = input<MediaDTO | null>();
  readonly maxContainerHeight = input(200);
  readonly showExpandIcon = input(false, { transform: booleanAttribute });

  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');
  private readonly height = signal(0);

  protected readonly hasToggle = computed(
    () => !this.isShowAll() && (!!this.explanationMedia() || this.height() > this.maxContainerHeight()),
  );
  /** A new text starts cut again. */
  protected readonly isOpen = linkedSignal({ source: this.content, computation: () => false });
  protected readonly isCut = computed(() => this.hasToggle() && !this.isOpen());

  protected readonly mediaKind = computed(() => {
    const mime = this.explanationMedia()?.mime;
    return isImageMimeType(mime) ? 'image' : mime?.startsWith('video/') ? 'video' : undefined;
  });

  constructor() {
    const measure = () => this.height.set(this.text().nativeElement.offsetHeight);
    // Follows the text, the window and pictures that arrive late.
    const observer = new ResizeObserver(measure);
    afterNextRender({
      read: () => {
        // Before it is on the screen: a long text never shows whole first.
        measure();
        observer.observe(this.text().nativeElement);
      },
    });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected toggle(): void {
    this.isOpen.update(isOpen => !isOpen);
  }
}
