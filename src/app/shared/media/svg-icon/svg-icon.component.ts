import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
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
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SvgIconComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly svg = inject(SvgService);

  readonly icon = input<IconName | ''>();
  readonly size = input<IconSize>();
  /** Replaces the size class. */
  readonly iconClass = input<string>();
  readonly isColorFill = input(false, { transform: booleanAttribute });

  // The first icon decides the size: a later one must not move what stands around it.
  protected readonly sizeClass = computed(
    () => this.iconClass() || `svg-icon--${this.size() || untracked(() => this.svg.getSize(this.icon()))}`,
  );

  constructor() {
    effect(onCleanup => {
      const drawing = this.svg
        .getDrawing(this.icon() ?? '')
        .subscribe(node => this.host.replaceChildren(node));
      onCleanup(() => drawing.unsubscribe());
    });
  }
}
