import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  model,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { MatTooltip } from '@angular/material/tooltip';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { pageCover } from '@app/shared/layout/page-cover';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ContentMode } from '../data/content-frame';
import { QuizExternalContentHtmlService } from '../data/quiz-external-content-html.service';

const MODES = [
  {
    mode: 'BOOKMARK',
    icon: 'bookmark--medium',
    smallIcon: 'bookmark--small',
    labelKey: 'bookmark',
    titleKey: 'view_bookmarks',
  },
  {
    mode: 'SEARCH',
    icon: 'search--medium',
    smallIcon: 'search--small',
    labelKey: 'search',
    titleKey: 'search_in_content',
  },
] as const;

/** The row above an HTML content: what it is given and the ways into search and bookmarks, or their controls. */
@Component({
  selector: 'trelva-content-toolbar',
  imports: [MatIconButton, MatMenuModule, MatTooltip, SearchBoxComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './content-toolbar.component.html',
  styleUrl: './content-toolbar.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentToolbarComponent {
  private readonly history = inject(LearnersRouteHistoryService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly state = inject(QuizExternalContentHtmlService);

  readonly mode = model.required<ContentMode>();
  readonly searchField = input.required<FormControl<string | null>>();
  readonly isDrawerOpened = input(false);
  /** While the content loads the row is invisible, and cannot take the focus. */
  readonly isShown = input(true);

  protected readonly modes = MODES;
  protected readonly isLarge = isLargeScreen();
  protected readonly isSearch = computed(() => this.mode() === 'SEARCH');
  protected readonly counter = this.state.getNodeNumber;

  constructor() {
    // On phones "back" ends a search, and doesn't leave the content.
    const historyEntry = pageCover(isPageLeft => isPageLeft || this.mode.set('ANNOTATION'));
    effect(() =>
      this.mode() === 'ANNOTATION' || this.isLarge() ? historyEntry.remove() : historyEntry.enter(),
    );
    // The button that changes the mode goes with it: the new mode's first control takes its place.
    let focusedMode: ContentMode = 'ANNOTATION';
    afterRenderEffect(() => {
      if (this.isShown() && this.mode() !== focusedMode) {
        const opener = this.isLarge() ? `[data-mode="${focusedMode}"]` : '.more';
        this.host.querySelector<HTMLElement>(`${opener}, [type="search"], .next`)?.focus();
        focusedMode = this.mode();
      }
    });
  }

  protected enterMode(mode: ContentMode): void {
    this.mode.set(mode);
    this.showDrawer(mode);
  }

  protected toggleOccurrence(step: 1 | -1): void {
    const { currentNode, totalNode } = this.counter();
    const place = currentNode + step;
    if (!currentNode || place < 1 || place > totalNode) {
      return;
    }
    if (this.isSearch()) {
      this.state.goToMatch(place);
    } else {
      this.state.goToBookmark(place);
    }
  }

  /** The drawer of a mode, or none. An open one is replaced, so that "back" doesn't lead to it. */
  protected showDrawer(mode?: ContentMode): void {
    const command = { outlets: { side: mode ? ['drawer', mode.toLowerCase()] : null } };
    const options = {
      relativeTo: this.route,
      queryParamsHandling: 'preserve',
      state: { bypassQuizGuard: true },
      skipLocationChange: true,
    } as const;
    void (this.isDrawerOpened()
      ? this.history.replaceUrl(command, options)
      : this.router.navigate([command], options));
  }
}
