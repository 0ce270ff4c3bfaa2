import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  afterNextRender,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import type { MenuEntry } from './menu.service';

/** A menu that opens as soon as it exists, over the element that it belongs to. */
@Component({
  selector: 'trelva-open-menu',
  imports: [MatDivider, MatMenu, MatMenuItem, MatMenuTrigger, RouterLink, SvgIconComponent, TranslatePipe],
  template: `
    <span
      class="place"
      [style.top.px]="place().top"
      [style.left.px]="place().left"
      [style.width.px]="place().width"
      [style.height.px]="place().height"
      [matMenuTriggerFor]="menu"
      [matMenuTriggerRestoreFocus]="false"
      (menuClosed)="close()"
      (menuOpened)="markFirstEntry(menu)"
    ></span>
    <mat-menu #menu="matMenu" xPosition="before">
      @for (entry of entries(); track $index) {
        @if (entry.startsGroup) {
          <mat-divider />
        }
        @if (entry.link; as link) {
          <a
            mat-menu-item
            [disabled]="!!entry.isDisabled"
            [routerLink]="link"
            [queryParams]="entry.queryParams"
          >
            @if (entry.icon; as icon) {
              <trelva-svg-icon [icon]="icon" />
            }
            {{ entry.text | translate }}
          </a>
        } @else {
          <button
            mat-menu-item
            [class.danger]="entry.isDanger"
            [disabled]="!!entry.isDisabled"
            [role]="entry.isChosen === undefined ? 'menuitem' : 'menuitemradio'"
            [attr.aria-checked]="entry.isChosen"
            (click)="chosen = entry"
          >
            @if (entry.isChosen !== undefined) {
              <trelva-svg-icon icon="sent--small" [class.unchosen]="!entry.isChosen" />
            }
            @if (entry.icon; as icon) {
              <trelva-svg-icon [icon]="icon" />
            }
            {{ entry.text | translate }}
          </button>
        }
      }
    </mat-menu>
  `,
  styles: `
    :host {
      position: fixed;
    }

    .place {
      position: fixed;
      visibility: hidden;
    }

    .unchosen {
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenMenuComponent implements OnInit {
  readonly origin = input.required<HTMLElement>();
  readonly entries = input.required<readonly MenuEntry[]>();
  readonly closed = output();

  private readonly trigger = viewChild.required(MatMenuTrigger);
  protected readonly place = signal({ top: 0, left: 0, width: 0, height: 0 });
  protected chosen?: MenuEntry;
  /** Takes the focus back when the origin can't. */
  private surroundings?: HTMLElement | null;
  /** The row of a list may be replaced, or pushed out of sight by others: its menu would lie over those. */
  private readonly sight = new IntersectionObserver(entries => {
    if (!entries.at(-1)?.isIntersecting) {
      this.trigger().closeMenu();
    }
  });

  constructor() {
    afterNextRender(() => this.trigger().openMenu());
    // The browser's "back" takes away what the entries are about.
    const steps = inject(Location).subscribe(() => this.trigger().closeMenu());
    inject(DestroyRef).onDestroy(() => {
      steps.unsubscribe();
      this.sight.disconnect();
    });
  }

  ngOnInit(): void {
    const origin = this.origin();
    this.place.set(origin.getBoundingClientRect());
    this.surroundings = origin.parentElement?.closest<HTMLElement>('[tabindex]');
    this.markOrigin(true);
    this.sight.observe(origin);
  }

  /** A mark on the first entry helps those who go on with the keyboard. */
  protected markFirstEntry(menu: MatMenu): void {
    menu.focusFirstItem(this.origin().matches(':focus-visible') ? 'keyboard' : 'mouse');
  }

  /** The focus goes back first: what the entry opens returns it there once more. */
  protected close(): void {
    this.markOrigin(false);
    const origin = this.origin();
    origin.focus({ preventScroll: true });
    // An origin that is gone takes no focus, nor does the mere place of a press.
    if (document.activeElement !== origin) {
      this.surroundings?.focus({ preventScroll: true });
    }
    this.closed.emit();
    this.chosen?.run?.();
  }

  /** The place of a long press is no control that could be expanded. */
  private markOrigin(isExpanded: boolean): void {
    if (this.origin().matches('button, a, [role]')) {
      this.origin().setAttribute('aria-expanded', String(isExpanded));
    }
  }
}
