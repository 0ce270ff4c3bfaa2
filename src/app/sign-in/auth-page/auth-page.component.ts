import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  ViewEncapsulation,
  afterNextRender,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { clientConfig } from '@app/core/start/client-config';
import { PoweredByComponent } from '@app/shell/main-menu/powered-by.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The frame of every sign-in page. Its styles reach into the page, so that all of them share their
 * buttons, links and notices without loading the kit's.
 */
@Component({
  selector: 'trelva-auth-page',
  imports: [PoweredByComponent, TranslatePipe],
  templateUrl: './auth-page.component.html',
  styleUrl: './auth-page.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuthPageComponent {
  /** Translation key; without it there is only the ground that a dialog stands on. */
  readonly heading = input<string>();

  private readonly title = viewChild<ElementRef<HTMLElement>>('title');
  protected readonly name = inject(clientConfig).pageTitle || 'Marlune';

  constructor() {
    // Screen readers learn where they are, and the keyboard goes on from here.
    afterNextRender(() => this.title()?.nativeElement.focus());
  }
}
