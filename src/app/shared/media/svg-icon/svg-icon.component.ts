import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { SafeHtml } from '@angular/platform-browser';
import type { IconName } from './icon-set';
import { IconSize, SvgService } from './svg.service';

/** An icon named by what it means and how large it is: `<trelva-svg-icon icon="delete--small" />`. */
@Component({
  selector: 'trelva-svg-icon',
  template: '',
  host: {
    class: 'svg-icon',
    'aria-hidden': 'true',
    '[class]': 'sizeClass()',
    '[class.svg-icon--fill]': 'isColorFill()',
    '[innerHTML]': 'html()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SvgIconComponent {
  private readonly svg = inject(SvgService);

  readonly icon = input<IconName | ''>();
  readonly size = input<IconSize>();
  /** Replaces the size class. */
  readonly iconClass = input<string>();
  readonly isColorFill = input(false, { transform: booleanAttribute });

  protected readonly html = signal<SafeHtml>('');
  // The first icon decides the size: a later one must not move what stands around it.
  protected readonly sizeClass = computed(
    () => this.iconClass() || `svg-icon--${this.size() || untracked(() => this.svg.getSize(this.icon()))}`,
  );

  constructor() {
    effect(onCleanup => {
      const drawing = this.svg.getHtml(this.icon()).subscribe(html => this.html.set(html));
      onCleanup(() => drawing.unsubscribe());
    });
  }
}
