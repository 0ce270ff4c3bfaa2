import { Directive, ElementRef, booleanAttribute, inject, input, output, signal } from '@angular/core';

/** Takes files that are dropped on its element, and tells while they hover over it. */
@Directive({
  selector: '[trelvaDragAndDropFileUpload]',
  exportAs: 'trelvaDragAndDropFileUpload',
  host: {
    '(dragover)': 'hover($event)',
    '(dragleave)': 'leave($event)',
    '(drop)': 'drop($event)',
    // A drag that is let go elsewhere, or given up, ends without a "dragleave" here.
    '(document:drop)': 'fileOver.set(false)',
    '(document:dragend)': 'fileOver.set(false)',
  },
})
export class DragAndDropFileUploadDirective {
  readonly allowDragAndDrop = input(false, { transform: booleanAttribute });
  readonly fileDropped = output<FileList>();
  readonly fileOver = signal(false);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected hover(event: DragEvent): void {
    keep(event);
    this.fileOver.set(this.allowDragAndDrop());
  }

  protected leave(event: DragEvent): void {
    keep(event);
    // Moving onto an element inside the area is no leaving.
    if (!this.element.contains(event.relatedTarget as Node | null)) {
      this.fileOver.set(false);
    }
  }

  protected drop(event: DragEvent): void {
    keep(event);
    this.fileOver.set(false);
    const files = event.dataTransfer?.files;
    if (this.allowDragAndDrop() && files?.length) {
      this.fileDropped.emit(files);
    }
  }
}

/** Without this the browser would open the dropped file in place of the client. */
function keep(event: DragEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
