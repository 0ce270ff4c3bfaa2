/*
 * Draws a row of toggles for the kinds of hits and writes a choice into the searchBy query
 * parameter instead of storing it. The current value comes in through the searchBy input, so the
 * parent has to pass it down. After rendering, an effect scrolls the row to bring the chosen
 * toggle to the middle.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { MatButtonToggle, MatButtonToggleGroup } from '@angular/material/button-toggle';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { GlobalSearchKind } from '@app/api/model/global-search-result';

/** Narrows the hits to one kind, by way of the page's address. */
@Component({
  selector: 'trelva-global-search-item-menu',
  imports: [MatButtonToggle, MatButtonToggleGroup, TranslatePipe],
  template: `
    <mat-button-toggle-group
      hideSingleSelectionIndicator
      [attr.aria-label]="'filter_by' | translate"
      [value]="searchBy()"
      (change)="choose($event.value)"
    >
      @for (tab of tabs(); track tab.searchBy) {
        <mat-button-toggle [value]="tab.searchBy">{{ tab.label | translate }}</mat-button-toggle>
      }
    </mat-button-toggle-group>
  `,
  styles: `
    /* Small screens scroll the row, up to their edges. */
    :host {
      display: block;
      margin-inline: calc(-1 * var(--card-padding));
      padding-inline: var(--card-padding);
      overflow-x: auto;
      scrollbar-width: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalSearchItemMenuComponent {
  private readonly router = inject(Router);

  readonly searchBy = input.required<string>();
  readonly isChatEnabled = input(false, { transform: booleanAttribute });
  readonly isStreamPostEnabled = input(false, { transform: booleanAttribute });

  protected readonly tabs = computed(() => {
    const tabs: { searchBy: GlobalSearchKind | 'ALL'; label: string; isShown?: boolean }[] = [
      { searchBy: 'ALL', label: 'All' },
      { searchBy: 'NEWS', label: 'news' },
      { searchBy: 'STREAM_POST', label: 'streams', isShown: this.isStreamPostEnabled() },
      { searchBy: 'MESSAGE', label: 'messages', isShown: this.isChatEnabled() },
      { searchBy: 'CONTACT', label: 'contacts' },
      { searchBy: 'QUIZ', label: 'learn' },
      { searchBy: 'FILE', label: 'files' },
    ];
    // An entry without isShown counts as shown. With both flags off, streams and messages drop out
    // and five of the seven tabs remain.
    return tabs.filter(({ isShown = true }) => isShown);
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      // Read just to register the dependency. The DOM query below tracks no signal, so without
      // this line a new choice would not run the effect again.
      this.searchBy();
      const chosen = host.querySelector<HTMLElement>('.mat-button-toggle-checked');
      if (chosen) {
        // Centres the toggle: at offset 300 and width 100, in a host 200 wide, scrollLeft becomes
        // 300 - 50 = 250.
        host.scrollLeft = chosen.offsetLeft - (host.clientWidth - chosen.offsetWidth) / 2;
      }
    });
  }

  protected choose(searchBy: string): void {
    // Empty commands stay on the current path, and merging keeps the other query parameters, which
    // would be dropped otherwise.
    void this.router.navigate([], { queryParams: { searchBy }, queryParamsHandling: 'merge' });
  }
}
