/*
 * Shows a series of slides in a modal dialog of the browser, side by side in a strip that scrolls.
 * Moving always means scrolling the strip; the current slide is then read back from the scroll
 * position, so swipes and buttons end in the same state. An entry in the history is made once the
 * dialog is open and removed when the gallery ends. The host learns of the end through closed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIconButton } from '@angular/material/button';
import { MatDialog } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '../svg-icon/svg-icon.component';
import { HistoryEntry } from '@app/shared/layout/history-entry';

export interface GallerySlide {
  url: string;
  /**
   * False for links whose type is video or audio; without a type a link counts as a picture.
   */
  isPicture: boolean;
  title: string;
}

/** Pictures and videos over the whole window: to swipe through, or by arrows and arrow keys. */
@Component({
  selector: 'trelva-media-gallery',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  templateUrl: './media-gallery.component.html',
  styleUrl: './media-gallery.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaGalleryComponent {
  readonly slides = input.required<readonly GallerySlide[]>();
  /**
   * Index among the slides, counted from 0.
   */
  readonly start = input(0);
  readonly closed = output();

  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  /**
   * Begins at the start slide and is written by follow. It goes back to start if that input
   * changes.
   */
  protected readonly current = linkedSignal(this.start);
  /**
   * The callback only closes the dialog; the tidying up is left to end.
   */
  private readonly historyEntry = new HistoryEntry(() => this.dialog().nativeElement.close());

  constructor() {
    // The dialog and the strip can be reached only after the first rendering.
    afterNextRender(() => {
      this.dialog().nativeElement.showModal();
      // Has to come after showModal, since a closed dialog has no layout and the strip would have
      // a width of 0. It jumps, so that the slides before the chosen one don't rush past.
      this.show(this.start(), 'instant');
      this.historyEntry.enter();
    });
    // A dialog that opens by itself could be seen above the picture, but not be pressed.
    inject(MatDialog)
      .afterOpened.pipe(takeUntilDestroyed())
      .subscribe(() => this.dialog().nativeElement.close());
  }

  /**
   * Removes the entry in the history before the host is told, as the host may then take the
   * gallery away.
   */
  protected end(): void {
    this.historyEntry.remove();
    this.closed.emit();
  }

  /**
   * Scrolls only, and leaves current to follow. Each slide is as wide as the strip, so at a width
   * of 800 the slide 2 begins at 1600.
   */
  protected show(index: number, behavior: ScrollBehavior = 'smooth'): void {
    const strip = this.strip().nativeElement;
    strip.scrollTo({ left: index * strip.clientWidth, behavior });
  }

  /** A swipe moves the strip, so the strip says which slide is shown. */
  protected follow(): void {
    const { scrollLeft, clientWidth } = this.strip().nativeElement;
    // Rounds to the nearer slide: 1500 at a width of 800 is 1.875 and gives 2. A strip without a
    // width is divided by 1 instead of 0.
    this.current.set(Math.round(scrollLeft / (clientWidth || 1)));
  }

  /**
   * Looks upwards from what was pressed, so an icon inside a button counts as the button. Whatever
   * lies outside pictures, videos and buttons closes the gallery.
   */
  protected closeBeside({ target }: Event): void {
    if (!(target as Element).closest('img, video, button')) {
      this.dialog().nativeElement.close();
    }
  }
}
