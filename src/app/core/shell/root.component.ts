import { CdkScrollable } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** The frame around every page: the page itself scrolls, what stands around it stays. */
@Component({
  selector: 'trelva-root',
  imports: [CdkScrollable, RouterOutlet],
  template: `
    <main id="content" class="page-area" tabindex="-1" cdkScrollable>
      <router-outlet />
    </main>
  `,
  styleUrl: './root.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RootComponent {}
