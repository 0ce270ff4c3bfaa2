import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { selectCanManageStreams } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { StreamsItemMenuComponent } from '../ui/streams-item-menu.component';

/** The frame of the area: its tabs stay in view above the page. */
@Component({
  selector: 'trelva-streams-container',
  imports: [RouterOutlet, StreamsItemMenuComponent, TranslatePipe],
  template: `
    <section class="page page-reading">
      <h1 class="visually-hidden">{{ 'streams' | translate }}</h1>
      <nav class="sticky-header" [attr.aria-label]="'streams' | translate">
        <trelva-streams-item-menu [isUserAllowedToManageStreams]="canManage()" />
      </nav>
      <router-outlet />
    </section>
  `,
  styles: `
    .page {
      --tabs-height: 62px;

      padding-block-start: calc(var(--page-padding) - 12px);
    }

    nav {
      z-index: 3;
      display: grid;
      align-items: center;
      height: var(--tabs-height);
      margin-block-end: 8px;
      overflow-x: auto;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsContainerComponent {
  protected readonly canManage = inject(Store).selectSignal(selectCanManageStreams);
}
