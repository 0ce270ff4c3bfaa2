/*
 * Fetches the translation of a post when the reader opens it and shows it above a button that also
 * hides it again. `isShown` opens the block and `isLoading` chooses between the loading note and
 * the text, so an earlier translation stays out of sight while a new one is fetched. Each opening
 * sends a request, and a failed one closes the block and shows a notice.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NewsDTO } from '@app/api/model/news-dto';
import { NewsApiService } from '@app/api/news/news-api.service';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

/** A post in the reader's language, on demand. */
@Component({
  selector: 'trelva-news-post-translation',
  imports: [ReadMoreComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <div class="translation">
        @if (isLoading()) {
          <h3 role="status">{{ 'loading_translation' | translate }}</h3>
        } @else if (translation(); as translation) {
          <h3>{{ translation.title }}</h3>
          <trelva-read-more isRichText isShowAll class="reading" [content]="translation.message" />
        }
      </div>
    }
    <button type="button" class="link" [attr.aria-expanded]="isShown()" (click)="toggle()">
      {{ (isShown() ? 'hide_translation' : 'show_translation') | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: 8px;
    }

    .translation {
      display: grid;
      gap: 4px;
      padding-inline-start: 16px;
      border-inline-start: 3px solid var(--mat-sys-outline-variant);
    }

    .link {
      font: var(--mat-sys-label-large);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsPostTranslationComponent {
  private readonly api = inject(NewsApiService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly destroyRef = inject(DestroyRef);

  readonly newsId = input.required<number>();

  protected readonly isShown = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly translation = signal<Pick<NewsDTO, 'title' | 'message'> | undefined>(undefined);

  protected toggle(): void {
    // Clicks during a request are ignored; otherwise closing and opening again would start a
    // second request beside the first.
    if (this.isLoading()) {
      return;
    }
    this.isShown.update(isShown => !isShown);
    // The signal has its new value at once, so this loads on opening and not on closing.
    if (this.isShown()) {
      this.load();
    }
  }

  private load(): void {
    // Set before the request so that the loading note replaces any text from an earlier opening.
    this.isLoading.set(true);
    // `finalize` runs on success, on failure and when the component is destroyed, so the flag
    // can't stay set and block `toggle`.
    this.api
      .getTranslatedNewsUsingGET(this.newsId())
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: translation => this.translation.set(translation),
        error: (failure: unknown) => {
          // There is nothing to show, and the next click tries again.
          this.isShown.set(false);
          this.notices.failure(failure, 'translation_error');
        },
      });
  }
}
