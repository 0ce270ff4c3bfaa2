/*
 * Holds the form of the feed's filter and decides when its value is reported to the parent. With
 * the card closed, changes are reported after a pause; with it open, nothing is reported until
 * `apply`, and leaving it otherwise restores the value from before. `isOpen`, `remembered` and
 * `isSilent` steer this together, so the order in which they are set around a change of the form
 * matters. Resets from outside arrive through the filter service.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { NewsApiService } from '@app/api/news/news-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, debounce, debounceTime, distinctUntilChanged, filter, of, switchMap, timer } from 'rxjs';
import { NO_FILTER, NewsFilter, NewsFilterData, hasFilter } from '../../data/news-filter';
import { NewsFilterService } from '../../data/news-filter.service';
import { NewsFilterAttachmentTypesComponent } from './news-filter-attachment-types.component';
import { NewsFilterAuthorComponent } from './news-filter-author.component';
import { NewsFilterFollowedNewsComponent } from './news-filter-followed-news.component';
import { newsFilterForm } from './news-filter-form';
import { NewsFilterSharedWithComponent } from './news-filter-shared-with.component';
import { NewsFilterTagComponent } from './news-filter-tag.component';

/** The pause after a change in the closed bar; several changes then load the feed once. */
const SETTLING_TIME = 1000;

/** The filter of the feed: a bar with what is chosen, and a card with all choices to apply at once. */
@Component({
  selector: 'trelva-news-filter-container',
  imports: [
    MatButton,
    MissingCodeComponent,
    NewsFilterAttachmentTypesComponent,
    NewsFilterAuthorComponent,
    NewsFilterFollowedNewsComponent,
    NewsFilterSharedWithComponent,
    NewsFilterTagComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './news-filter-container.component.html',
  styleUrl: './news-filter-container.component.scss',
  host: { '(keydown.escape)': 'closeForm()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterContainerComponent {
  private readonly api = inject(NewsApiService);
  private readonly filters = inject(NewsFilterService);

  readonly popularTags = input<readonly string[] | undefined>([]);
  /** A tag that was chosen outside, on a post. */
  readonly tagSelected = input('');

  readonly handleFilters = output<NewsFilterData>();

  private readonly trigger = viewChild.required<string, ElementRef<HTMLElement>>('trigger', {
    read: ElementRef,
  });
  private readonly card = viewChild.required<ElementRef<HTMLElement>>('card');
  /**
   * Starts with the filter the service holds, not with an empty one.
   */
  protected readonly form = newsFilterForm(this.filters.current);
  private readonly main = this.form.controls.main;
  private readonly value = controlSignal(
    () => this.main,
    main => main.getRawValue(),
  );
  protected readonly filter = computed(() => this.value() ?? NO_FILTER);
  protected readonly hasValue = computed(() => hasFilter(this.filter()));
  protected readonly isOpen = signal(false);
  /** The filter in force while the card is open. */
  private remembered?: NewsFilter;
  /**
   * True only during a silent `reset`.
   */
  private isSilent = false;

  /**
   * An empty prefix skips the delay, so old proposals vanish at once. `switchMap` drops the answer
   * to an outdated prefix. The error is caught inside it, so that a failed request gives an empty
   * list and later typing still works.
   */
  protected readonly tagProposals = toSignal(
    this.form.controls.search.controls.tag.valueChanges.pipe(
      debounce(prefix => (prefix ? timer(APP_CONSTANTS.debounceInMs) : of(0))),
      distinctUntilChanged(),
      switchMap(prefix =>
        prefix ? this.api.proposeTagsUsingGET(prefix).pipe(catchError(() => of([]))) : of([]),
      ),
    ),
    { initialValue: [] },
  );

  constructor() {
    // Changes are filtered before the pause, by the state at the moment they happen.
    // `takeUntilDestroyed` has to stay last: placed before `debounceTime`, it would complete the
    // source, and a waiting change would be emitted on destruction. If the card opens during the
    // pause, the report uses `remembered`, so choices not yet applied don't leak out.
    this.main.valueChanges
      .pipe(
        filter(() => !this.isOpen() && !this.isSilent),
        debounceTime(SETTLING_TIME),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.report(this.remembered ?? this.main.getRawValue()));

    this.filters.reset$.pipe(takeUntilDestroyed()).subscribe(({ resetTagOnly }) => this.reset(resetTagOnly));

    // `untracked` keeps `tagSelected` as the only trigger, so a tag changed in the form isn't
    // overwritten by an old input. An equal tag is not set again, which would cause a needless
    // report.
    effect(() => {
      const tag = this.tagSelected();
      untracked(() => {
        if (tag !== this.main.controls.tag.value) {
          this.main.controls.tag.setValue(tag);
        }
      });
    });

    // Moves the focus into the card when it opens. The cleanup runs when `isOpen` turns false,
    // whichever way the card was closed, and on destruction; it gives the focus back to the
    // trigger.
    effect(onCleanup => {
      if (this.isOpen()) {
        const [trigger, card] = [this.trigger().nativeElement, this.card().nativeElement];
        const stopWatching = this.closeWhenOutOfSight(card);
        card.focus({ preventScroll: true });
        onCleanup(() => {
          stopWatching();
          trigger.focus({ preventScroll: true });
        });
      }
    });
  }

  /**
   * The value is kept before the card opens, so `closeForm` can restore it.
   */
  protected openForm(): void {
    this.remembered = this.main.getRawValue();
    this.isOpen.set(true);
  }

  /** Without applying: the filter is again what it was. */
  protected closeForm(): void {
    // The form is restored while `isOpen` is still true, so the change is filtered out. Closing
    // first would report a filter that never changed. When the card is closed, as on a stray
    // Escape, nothing happens.
    if (this.isOpen() && this.remembered) {
      this.main.setValue(this.remembered);
      this.remembered = undefined;
      this.isOpen.set(false);
    }
  }

  protected apply(event: Event): void {
    event.preventDefault();
    // Must be cleared, or later changes in the bar would be reported with this old value.
    this.remembered = undefined;
    this.isOpen.set(false);
    this.report(this.main.getRawValue());
  }

  /** With `resetTagOnly` nobody is told: whoever asks loads the feed itself. */
  protected reset(resetTagOnly: boolean): void {
    // The form emits its changes synchronously within `reset`, so the flag is needed only for the
    // length of that call.
    this.isSilent = resetTagOnly;
    this.form.reset();
    this.isSilent = false;
  }

  private report(newsFilterData: NewsFilter): void {
    this.handleFilters.emit({ newsFilterData, mainFormHasValue: hasFilter(newsFilterData) });
  }

  /**
   * Closes the card without applying once it has left the visible area. The caller must run the
   * returned function to end the watching.
   */
  private closeWhenOutOfSight(card: HTMLElement): () => void {
    const observer = new IntersectionObserver(entries => {
      // One batch can hold several entries; if the card was visible in one of them, it stays open.
      if (entries.every(({ isIntersecting }) => !isIntersecting)) {
        this.closeForm();
      }
    });
    observer.observe(card);
    return () => observer.disconnect();
  }
}
