import { Directive, ElementRef, inject, output } from '@angular/core';

/** Hands on what was chosen in a file input, also when it is the same file as before. */
@Directive({ selector: 'input[trelvaOnFileChange]', host: { '(change)': 'take()' } })
export class OnFileChangeDirective {
  private readonly chooser = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly trelvaOnFileChange = output<{ files: File[]; file: File }>();

  protected take(): void {
    const files = [...(this.chooser.files ?? [])];
    this.chooser.value = '';
    if (files[0]) {
      this.trelvaOnFileChange.emit({ files, file: files[0] });
    }
  }
}
