import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  OnDestroy,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { DomSanitizer } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, debounceTime, map, of, tap } from 'rxjs';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { ContentType } from '@app/api/model/app-public-dto';
import { LtiLaunchDTO } from '@app/api/model/lti-launch-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { TRIGGER_PRINT } from '@app/core/content-frame/frame-protocol';
import { EventBusService } from '@app/core/events/event-bus.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { isWebAddress } from '@app/core/util/is-web-address';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { ContentMode, postToFrame } from './data/content-frame';
import { QuizExternalContentHtmlService } from './data/quiz-external-content-html.service';
import { AnnotateDirective } from './ui/annotate.directive';
import { ContentToolbarComponent } from './ui/content-toolbar.component';
import { NarratorComponent } from './ui/narrator.component';
import { QuizExternalContentLtiComponent } from './ui/quiz-external-content-lti.component';

/** Longer than a content takes to arrive on a slow line. */
const PATIENCE_MS = 30_000;
const AS_PAGE = ['response', false, { httpHeaderAccept: 'text/html' }] as const;
/** The script that only our host page loads. */
const HOST_SCRIPT = 'marlune-annotation';

/** A content that lives outside the client, in a frame. An HTML content can also be annotated, searched and heard. */
@Component({
  selector: 'trelva-quiz-external-content',
  imports: [
    AnnotateDirective,
    ContentToolbarComponent,
    EmptyViewComponent,
    KeepFocusDirective,
    LoadingFailedComponent,
    LoadingSpinnerComponent,
    MatButton,
    NarratorComponent,
    QuizExternalContentLtiComponent,
    RecordStateComponent,
    TranslatePipe,
  ],
  templateUrl: './quiz-external-content.component.html',
  styleUrl: './quiz-external-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizExternalContentComponent implements OnDestroy {
  private readonly annotationsApi = inject(LearningContentAnnotationsApiService);
  private readonly quizApi = inject(QuizLogicApiService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly state = inject(QuizExternalContentHtmlService);

  readonly quizId = input.required<number>();
  readonly contentType = input.required<ContentType>();
  readonly contentUrl = input<string>();
  readonly learningContentUUID = input<string>();
  readonly moduleId = input<number>();
  /** Shows the printable copy in place of the content. */
  readonly allowPrint = input(false, { transform: booleanAttribute });
  /** The frame is filled by posting `ltiLaunch`. */
  readonly isFormPost = input(false, { transform: booleanAttribute });
  readonly ltiLaunch = input<Partial<LtiLaunchDTO>>();
  readonly narratorVoices = input<Readonly<Record<string, string>>>();
  readonly isDrawerOpened = input(false);

  readonly deactivateDrawer = output();
  readonly iframeLoaded = output<boolean>();
  readonly toggleMode = output<ContentMode>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly isLarge = isLargeScreen();
  protected readonly isHtml = computed(() => this.contentType() === 'HTML');
  protected readonly mode = signal<ContentMode>('ANNOTATION');
  private readonly isFrameLoaded = signal(false);
  /** They need our host page in the frame, which reports its load. */
  protected readonly hasTools = linkedSignal(
    () => this.isHtml() && !this.allowPrint() && !!this.learningContentUUID(),
  );
  protected readonly isWaiting = computed(() => this.hasTools() && !this.isFrameLoaded());
  protected readonly searchField = new FormControl('');
  private searched = '';

  protected readonly address = new LoadedRecord({
    load: () => this.findAddress(),
    loaded: () => this.loads.update(count => count + 1),
  });
  private readonly loads = signal(0);
  protected readonly isLate = signal(false);
  /** The browser shows a page of its own in place of the content. */
  protected readonly isBroken = linkedSignal({ source: this.loads, computation: () => false });
  /** The host page has told that the content is there. */
  private hasReported = false;
  protected readonly frameSrc = computed(() => {
    this.loads(); // The same address once more fills the frame anew.
    const text = this.address.value();
    // At the client's own address a content could read every token that is stored there.
    return isWebAddress(text) && new URL(text).origin !== location.origin
      ? { text, trusted: this.sanitizer.bypassSecurityTrustResourceUrl(text) }
      : undefined;
  });

  constructor() {
    this.searchField.valueChanges
      .pipe(debounceTime(APP_CONSTANTS.debounceInMs), takeUntilDestroyed())
      .subscribe(() => this.search());
    effect(onCleanup => {
      this.frameSrc(); // Each attempt has its own time.
      if (this.isWaiting()) {
        const patience = setTimeout(() => this.isLate.set(true), PATIENCE_MS);
        onCleanup(() => {
          clearTimeout(patience);
          this.isLate.set(false);
        });
      }
    });
    inject(EventBusService)
      .on('IFRAME_IS_LOADED')
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.hasTools.set(this.isHtml());
        this.setFrameLoaded(true);
        this.hasReported = true;
        // A link in the content may have led to another page, which has no hits marked yet.
        this.searched = '';
        this.search();
      });
  }

  ngOnDestroy(): void {
    this.state.setMatches(0, 0, []);
    this.state.setBookmarksOrder([]);
  }

  /** Whether it has shown. Without our host page it does so while it loads, but not before its site has answered. */
  hasArrived(): boolean {
    const frame = this.host.querySelector('iframe');
    return this.hasTools() ? this.hasReported : !!frame && frame.contentDocument?.URL !== 'about:blank';
  }

  protected changeMode(next: ContentMode): void {
    const isSearchActive = next === 'SEARCH';
    if (isSearchActive || this.mode() === 'SEARCH') {
      this.searchField.setValue('');
      this.setFrameLoaded(false);
      postToFrame(this.frame()?.nativeElement, { key: 'MARLUNE_TOGGLE_MODE', isSearchActive });
    }
    this.mode.set(next);
    this.state.setMatches(0, 0, []);
    if (next === 'BOOKMARK') {
      this.state.goToBookmark(1);
    } else if (next === 'ANNOTATION') {
      this.deactivateDrawer.emit();
    }
    this.toggleMode.emit(next);
  }

  /** By now a host page would have reported its own load. */
  protected showWithoutTools(): void {
    const frame = this.frame()?.nativeElement;
    // The frame is also "loaded" once before it has an address.
    if (!frame?.src || this.isFrameLoaded() || this.isBroken()) {
      return;
    }
    if (this.hasTools() && !frame.contentWindow?.length) {
      this.isBroken.set(true);
    } else {
      this.hasTools.set(false);
    }
  }

  protected showFailure(): void {
    this.setFrameLoaded(false);
    this.isBroken.set(true);
    this.hasReported = false;
  }

  protected printContent(address: string): void {
    this.frame()?.nativeElement.contentWindow?.postMessage(TRIGGER_PRINT, address);
  }

  private search(): void {
    const input = this.searchField.value ?? '';
    if (this.mode() === 'SEARCH' && input !== this.searched) {
      this.searched = input;
      postToFrame(this.frame()?.nativeElement, { key: 'MARLUNE_SEARCH_INPUT', input });
    }
  }

  private setFrameLoaded(isLoaded: boolean): void {
    if (this.isHtml()) {
      this.isFrameLoaded.set(isLoaded);
      this.iframeLoaded.emit(isLoaded);
    }
  }

  /** The server answers by leading to the page, so the address is where the request ends. */
  private findAddress(): Observable<string> {
    const uuid = this.isHtml() && this.learningContentUUID();
    const page = this.allowPrint()
      ? this.quizApi.printHtmlContentUsingGET(this.quizId(), ...AS_PAGE)
      : uuid && this.annotationsApi.getLearningContentForAnnotationUsingGET(uuid, ...AS_PAGE);
    return page
      ? page.pipe(
          tap(({ body }) => this.hasTools.set(!!body?.includes(HOST_SCRIPT))),
          map(({ url }) => url ?? ''),
        )
      : of(this.contentUrl() ?? '');
  }
}
