import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { PRIMARY_OUTLET, Router } from '@angular/router';
import { MessageType } from '@app/api/model/message-dto';
import { MenuEntry } from './menu-entries';
import { MenuItemComponent } from './menu-item.component';

/** The entries, and the word to the server when the user looks at something unread. */
@Component({
  selector: 'trelva-menu-list',
  imports: [MenuItemComponent],
  template: `
    <ul>
      @for (entry of entries(); track entry.route) {
        <li><trelva-menu-item [entry]="entry" [isActive]="entry.route === activeRoute()" /></li>
      }
    </ul>
  `,
  styleUrl: './menu-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuListComponent {
  readonly #router = inject(Router);

  readonly entries = input.required<MenuEntry[]>();
  readonly markRead = output<MessageType>();

  protected readonly activeRoute = computed(() => {
    const page = this.#router.lastSuccessfulNavigation()?.finalUrl?.root.children[PRIMARY_OUTLET];
    return `/${page?.segments[0]?.path}`;
  });

  /** Markers already sent; one leaves this list with the server's answer, which clears its flag. */
  #sent: readonly MessageType[] = [];

  constructor() {
    effect(() => {
      const due = this.entries().find(({ route }) => route === this.activeRoute())?.readMarkers ?? [];
      const unsent = due.filter(marker => !this.#sent.includes(marker));
      this.#sent = due;
      unsent.forEach(marker => this.markRead.emit(marker));
    });
  }
}
