/*
 * Reads from the address which content to create or edit, and shows the wizard for it, or an empty
 * view when the query makes no sense. The query becomes `inAddress` and then `request`, which the
 * wizard gets. Once a new content has an id, `moveTo` changes the address to its edit mode, while
 * `request` keeps the old object so that the wizard goes on with the same request.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ParamMap, Router } from '@angular/router';
import { AppPublicDTO, ContentType } from '@app/api/model/app-public-dto';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { ConsoleGamesCreateComponent } from './wizard/console-games-create.component';
import { EditorRequest } from './wizard/game-data.service';

const LIBRARY = '/management/learners/content-library';

/**
 * A type outside the enum gives undefined. In `create` an `appId` is ignored; in `edit` it must be
 * above 0, which NaN from an absent or unreadable number is not.
 */
function requestIn(query: ParamMap): EditorRequest | undefined {
  const quizType = Object.values(AppPublicDTO.ContentTypeEnum).find(type => type === query.get('type'));
  const appId = parseInt(query.get('appId') ?? '', 10);
  const mode = query.get('mode');
  if (quizType && mode === 'create') {
    return { quizType };
  }
  return quizType && mode === 'edit' && appId > 0 ? { quizType, appId } : undefined;
}

/** The page of the quiz editor: `?mode=create&type=TRELVA`, or `?mode=edit&type=SBL&appId=7`. */
@Component({
  selector: 'trelva-console-games',
  imports: [ConsoleGamesCreateComponent, EmptyViewComponent],
  template: `
    <section class="page">
      @if (request(); as request) {
        <trelva-edit-game
          [request]="request"
          (created)="moveTo(request.quizType, $event)"
          (gameFinishEdit)="leave()"
        />
      } @else {
        <trelva-empty-view
          icon="illus-paper-loupe-question--xlg.svg"
          captionTitle="page_not_available_caption_title"
          caption="page_not_available_caption"
        />
      }
    </section>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsoleGamesComponent implements PageWithForm {
  private readonly goBack = injectGoBack();
  private readonly router = inject(Router);
  /**
   * `requireSync` keeps undefined out of the type; it throws should the query not be there at
   * once.
   */
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap, { requireSync: true });

  private readonly wizard = viewChild(ConsoleGamesCreateComponent);
  /**
   * Each query makes a new object, so equality goes by content; otherwise an unrelated query
   * parameter would count as a new request.
   */
  private readonly inAddress = computed(() => requestIn(this.query()), {
    equal: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  /** What the wizard was asked to open. It goes on with a new content that has moved to its own address. */
  protected readonly request = linkedSignal<EditorRequest | undefined, EditorRequest | undefined>({
    source: this.inAddress,
    // After a creation answered with id 9, `moved` holds the creating request and 9. The address
    // then asks for 9, both comparisons hold, and the old request stays. An address with id 7
    // fails the second one and is opened.
    computation: (asked, before) =>
      before?.value && before.value === this.moved?.from && asked?.appId === this.moved.appId
        ? before.value
        : asked,
  });
  /**
   * No signal, so setting it triggers nothing; it is read when the address changes.
   */
  private moved?: { from?: EditorRequest; appId: number };

  isFormDirty(): boolean {
    return !!this.wizard()?.isFormDirty();
  }

  /** A reload or the browser's "back" finds the new content, not an empty form. */
  protected moveTo(type: ContentType, appId: number): void {
    if (this.router.currentNavigation()) {
      return; // The user is on the way out.
    }
    // Must be set before navigating, or the new address would count as another request.
    this.moved = { from: this.request(), appId };
    const queryParams = { mode: 'edit', type, appId };
    void this.router.navigate([LIBRARY, 'edit'], { queryParams, replaceUrl: true });
  }

  protected leave(): void {
    // During a navigation the user has chosen a destination already, and going back would replace
    // it.
    if (!this.router.currentNavigation()) {
      this.goBack(LIBRARY);
    }
  }
}
