import { DestroyRef, Directive, ElementRef, booleanAttribute, inject, input, output } from '@angular/core';

/** Every field that takes pasted files, in the order in which they came onto the page. */
const fields: ClipboardPasteFileDirective[] = [];

/**
 * Takes files from the clipboard wherever the focus is. With several such fields on the page, the files go
 * to the one that holds the focus, else to the topmost.
 */
@Directive({ selector: '[trelvaClipboardPasteFile]', host: { '(document:paste)': 'take($event)' } })
export class ClipboardPasteFileDirective {
  readonly allowClipboardPaste = input(false, { transform: booleanAttribute });
  readonly pastedFiles = output<FileList>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    fields.push(this);
    inject(DestroyRef).onDestroy(() => fields.splice(fields.indexOf(this), 1));
  }

  protected take(event: ClipboardEvent): void {
    const data = event.clipboardData;
    if (data?.types[0] === 'Files' && this.isAddressed()) {
      event.preventDefault();
      this.pastedFiles.emit(data.files);
    }
  }

  private isAddressed(): boolean {
    const open = fields.filter(field => field.allowClipboardPaste());
    const focused = open.filter(field => field.element.contains(document.activeElement));
    // A dialog opened later lies above the page, and comes later here.
    return (focused.at(-1) ?? open.at(-1)) === this;
  }
}
