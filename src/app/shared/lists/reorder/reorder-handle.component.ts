import { LiveAnnouncer } from '@angular/cdk/a11y';
import { CdkDrag, CdkDragDrop, CdkDragHandle } from '@angular/cdk/drag-drop';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/**
 * The grip of a `cdkDrag` row. The arrow keys move the row too: its list reports that as a drop.
 * The class `reorderable` on the row gives it its look while it is dragged.
 */
@Component({
  selector: 'trelva-reorder-handle',
  imports: [CdkDragHandle, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      #grip
      matIconButton
      cdkDragHandle
      type="button"
      [disabled]="isDisabled()"
      [cdkDragHandleDisabled]="isDisabled()"
      [attr.aria-label]="'reorder_item' | translate: { name: name() }"
      (keydown.arrowup)="move($event, -1)"
      (keydown.arrowdown)="move($event, 1)"
    >
      <trelva-svg-icon icon="reorder--small" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
    }

    button:enabled {
      cursor: grab;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReorderHandleComponent {
  private readonly row = inject(CdkDrag);
  private readonly announcer = inject(LiveAnnouncer);
  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);

  /** What screen readers call the row. */
  readonly name = input.required<string>();
  readonly isDisabled = input(false, { transform: booleanAttribute });

  private readonly grip = viewChild.required<unknown, ElementRef<HTMLElement>>('grip', { read: ElementRef });

  protected move(event: Event, step: number): void {
    event.preventDefault();
    const list = this.row.dropContainer;
    const rows = list.getSortedItems();
    const previousIndex = rows.indexOf(this.row);
    const currentIndex = previousIndex + step;
    if (!rows[currentIndex]) {
      return;
    }
    list.dropped.emit({
      ...{ previousIndex, currentIndex, item: this.row },
      ...{ container: list, previousContainer: list, isPointerOverContainer: true },
    } as CdkDragDrop<unknown>);
    const place = { position: currentIndex + 1, count: rows.length };
    void this.announcer.announce(this.translate.instant('reorder_position', place));
    // An element that is put elsewhere loses the focus.
    afterNextRender(() => this.grip().nativeElement.focus(), { injector: this.injector });
  }
}
