/*
 * Shows the hits for a text that lives in three places: the field, the address and the store. A
 * new text in the address fills the field; a change of the field, once typing pauses, dispatches
 * the search and writes the text back to the address. The outcome returns through store signals,
 * from which view picks one of five states and sections lists the hits. The chosen kind merely
 * filters hits that are already in the store. addressText breaks the circle by telling the page's
 * own address updates from those made elsewhere.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  computed,
  inject,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { objectAddress } from '@app/core/util/object-address';
import {
  GlobalSearchActions,
  selectGlobalSearchContacts,
  selectGlobalSearchFiles,
  selectGlobalSearchMessages,
  selectGlobalSearchNews,
  selectGlobalSearchQuizzes,
  selectGlobalSearchState,
  selectGlobalSearchStreamPosts,
  selectIsChatEnabled,
  selectIsGuestUser,
  selectIsStreamsEnabled,
} from '@app/core/store';
import { ContactListItemComponent } from '@app/shared/people/contact-list-item/contact-list-item.component';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { FileService } from '@app/shared/files/file/file.service';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { formControl } from '@app/shared/forms/field/form-control';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, distinctUntilChanged, filter, map } from 'rxjs';
import { MIN_SEARCH_LENGTH } from '../global-search.effects';
import { GlobalSearchFileItemComponent } from '../ui/global-search-file-item.component';
import { GlobalSearchItemMenuComponent } from '../ui/global-search-item-menu.component';
import { GlobalSearchResultItemComponent } from '../ui/global-search-result-item.component';

/** Finds everything in the company. The address holds the text and the chosen kind. */
@Component({
  selector: 'trelva-global-search-page',
  imports: [
    ContactListItemComponent,
    EmptyViewComponent,
    GlobalSearchFileItemComponent,
    GlobalSearchItemMenuComponent,
    GlobalSearchResultItemComponent,
    LoadingSpinnerComponent,
    SearchBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './global-search-page.component.html',
  styleUrl: './global-search-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalSearchPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly files = inject(FileService);
  private readonly address$ = inject(ActivatedRoute).queryParamMap;

  protected readonly searchField = formControl('');
  /**
   * Follows the field without the debounce, so view can leave the old hits before the new search
   * is sent.
   */
  private readonly text = toSignal(this.searchField.valueChanges, { initialValue: '' });
  /**
   * queryParamMap emits on subscription, which requireSync relies on.
   */
  protected readonly searchBy = toSignal(
    this.address$.pipe(map(address => address.get('searchBy') ?? 'ALL')),
    { requireSync: true },
  );
  /** The text that the address is known to hold. */
  private addressText = '';

  private readonly results = this.store.selectSignal(selectGlobalSearchState);
  private readonly news = this.store.selectSignal(selectGlobalSearchNews);
  private readonly streamPosts = this.store.selectSignal(selectGlobalSearchStreamPosts);
  private readonly messages = this.store.selectSignal(selectGlobalSearchMessages);
  private readonly contacts = this.store.selectSignal(selectGlobalSearchContacts);
  private readonly quizzes = this.store.selectSignal(selectGlobalSearchQuizzes);
  private readonly fileHits = this.store.selectSignal(selectGlobalSearchFiles);
  protected readonly isChatEnabled = this.store.selectSignal(selectIsChatEnabled);
  protected readonly isStreamsEnabled = this.store.selectSignal(selectIsStreamsEnabled);
  protected readonly isGuest = this.store.selectSignal(selectIsGuestUser);

  protected readonly addressOf = objectAddress;

  /**
   * The order here is the order on the page. With searchBy NEWS one section stays, even without
   * hits, so view can tell an empty kind from an empty list of kinds.
   */
  private readonly chosenSections = computed(() =>
    [
      { kind: 'NEWS', header: 'news_results', hits: this.news() },
      { kind: 'STREAM_POST', header: 'stream_post_results', hits: this.streamPosts() },
      { kind: 'MESSAGE', header: 'message_results', hits: this.messages() },
      { kind: 'CONTACT', header: 'contact_results', hits: this.contacts() },
      { kind: 'QUIZ', header: 'quiz_results', hits: this.quizzes() },
      { kind: 'FILE', header: 'file_results', hits: this.fileHits() },
    ].filter(({ kind }) => ['ALL', kind].includes(this.searchBy())),
  );
  protected readonly sections = computed(() => this.chosenSections().filter(({ hits }) => hits.length));

  /**
   * A short text wins over whatever the store holds. A failure counts if it belongs to the text in
   * the field, and gives way to earlier hits for that same text. With soups in the field and soup
   * answered, the result is loading, also during the pause before the request.
   */
  protected readonly view = computed(() => {
    const text = this.text();
    const { answeredSearchString, hasFailed, isLoading, items, searchString } = this.results();
    if (text.length < MIN_SEARCH_LENGTH) {
      return 'hint';
    }
    const isAnswered = text === answeredSearchString;
    if (hasFailed && text === searchString && !(isAnswered && items.length)) {
      return 'failed';
    }
    // Only hits of the same text stay while they are fetched anew, and with them the place where the user left the page.
    if (!isAnswered || (isLoading && !items.length)) {
      return 'loading';
    }
    // If the answer holds one file and searchBy is NEWS, items has one entry but no section is
    // left, which gives nothing.
    return items.length && (this.sections().length || !this.chosenSections().length) ? 'hits' : 'nothing';
  });

  constructor() {
    // This subscription has to come before the one to address$: that one emits at once, and its
    // setValue would otherwise go unheard, so a text in the opening address would not be searched.
    this.searchField.valueChanges
      .pipe(debounceTime(APP_CONSTANTS.debounceInMs), distinctUntilChanged(), takeUntilDestroyed())
      .subscribe(text => {
        this.search(text);
        this.writeAddress(text);
      });
    this.address$
      .pipe(
        map(address => address.get('searchString') ?? ''),
        // What the page itself wrote may already be older than what stands in the field.
        filter(text => text !== this.addressText),
        takeUntilDestroyed(),
      )
      .subscribe(text => {
        // Remembering the text lets a later change of searchBy alone pass without touching the
        // field.
        this.addressText = text;
        this.searchField.setValue(text);
      });

    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The input exists after the first render. It gets the focus only if the address brought no
    // text.
    afterNextRender(() => this.text() || host.querySelector('input')?.focus());
  }

  /**
   * Called directly, it repeats a search for an unchanged text, which distinctUntilChanged above
   * would hold back.
   */
  protected search(searchString: string): void {
    this.store.dispatch(GlobalSearchActions.performGlobalSearch({ searchString }));
  }

  /** The chat steps through the hits of the channel that opens. */
  protected handOverToChat(chatActiveMessageId: number): void {
    const messages = this.messages().map(({ message }) => message);
    const chatQuery = this.searchField.value;
    this.store.dispatch(GlobalSearchActions.setChatResults({ messages, chatActiveMessageId, chatQuery }));
  }

  protected downloadFile(url: string, name: string): void {
    this.files.download(url, name);
  }

  private writeAddress(text: string): void {
    // Whoever is on the way to another page gets there.
    if (this.router.currentNavigation()) {
      return;
    }
    // Set before navigating, so that the address this brings about is filtered out and cannot
    // replace text typed in the meantime.
    this.addressText = text;
    // An empty text becomes null, which removes the parameter; merging keeps searchBy, and
    // replacing the entry keeps each searched text from adding a step to the browser's history.
    void this.router.navigate([], {
      queryParams: { searchString: text || null },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }
}
