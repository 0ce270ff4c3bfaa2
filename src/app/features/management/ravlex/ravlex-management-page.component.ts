/*
 * Shows one of the add-on's pages in a frame, chosen by the menu parameter of the address. The
 * parameter becomes a signal, PAGES turns it into a field name, and that field of the resolved
 * endpoints gives the frame's address. A known entry without a usable address shows the empty
 * view, and an unknown entry at the start leads to my_assessments.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute, Router } from '@angular/router';
import { RavlexManagementEndpoints } from '@app/api/model/ravlex-management-endpoints';
import { isWebAddress } from '@app/core/util/is-web-address';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { routeData } from '@app/shared/layout/route-data';
import { SideMenuComponent } from '@app/shared/layout/side-menu.component';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map } from 'rxjs';

/** The key of each entry is its label, and what the address holds as `menu`. */
const PAGES = new Map<string, keyof RavlexManagementEndpoints>([
  ['my_assessments', 'myAssessmentsEndpointUrl'],
  ['questionnaires', 'questionnairesEndpointUrl'],
  ['profiles', 'profilesEndpointUrl'],
  ['surveys', 'surveysEndpointUrl'],
  ['reports', 'reportsEndpointUrl'],
  ['ravlex_user_management', 'userManagementEndpointUrl'],
  ['settings', 'settingsEndpointUrl'],
  ['support', 'supportEndpointUrl'],
]);

/** The survey add-on's own administration pages, in a frame beside a menu. */
@Component({
  selector: 'trelva-ravlex-management-page',
  imports: [EmptyViewComponent, SideMenuComponent, TranslatePipe],
  template: `
    <trelva-side-menu label="Ravlex" area="/ravlex" [entries]="entries" />
    <div class="beside-menu page-fixed">
      <!-- A frame for each address: one that is given a new address adds a step to the browser's history. -->
      @for (frame of frames(); track frame.field) {
        <iframe allowfullscreen [src]="frame.address" [title]="menu() ?? '' | translate"></iframe>
      } @empty {
        @if (menu()) {
          <trelva-empty-view
            icon="illus-paper-loupe-question--xlg.svg"
            captionTitle="page_not_available_caption_title"
            caption="page_not_available_caption"
          />
        }
      }
    </div>
  `,
  styles: 'iframe { width: 100%; height: 100%; border: 0; background: var(--mat-sys-surface); }',
  host: { class: 'with-side-menu' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RavlexManagementPageComponent {
  private readonly sanitizer = inject(DomSanitizer);
  /**
   * Filled by the route's resolver under this same name, so the two must be renamed together.
   */
  private readonly endpoints = routeData<RavlexManagementEndpoints>('endpoints');

  /**
   * The entries share one path and differ in the parameter alone, as in menu=surveys, so choosing
   * one changes the query and keeps this component.
   */
  protected readonly entries = [...PAGES.keys()].map(menu => ({
    label: menu,
    path: '',
    queryParams: { menu },
  }));
  /**
   * A missing or empty parameter is dropped, which leaves the last entry in place. The first value
   * arrives during construction, so the constructor can already read it.
   */
  protected readonly menu = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(
      map(query => query.get('menu')),
      filter(Boolean),
    ),
  );
  /**
   * Yields one frame or none. Angular takes no plain string as a frame's source, and
   * bypassSecurityTrustResourceUrl checks nothing itself, so isWebAddress has to be asked first. A
   * missing field, a relative path or a javascript: address gives an empty list.
   */
  protected readonly frames = computed(() => {
    const field = PAGES.get(this.menu() ?? '');
    const address = field && this.endpoints()[field];
    return isWebAddress(address)
      ? [{ field, address: this.sanitizer.bypassSecurityTrustResourceUrl(address) }]
      : [];
  });

  constructor() {
    // A Map knows just the keys put into it, so menu=constructor is unknown here, where a plain
    // object would find an inherited member. The router can be injected this late because the
    // constructor still runs in the injection context.
    if (!PAGES.has(this.menu() ?? '')) {
      void inject(Router).navigateByUrl('/ravlex?menu=my_assessments');
    }
  }
}
