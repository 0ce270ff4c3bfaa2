/*
 * Passes a click on its host on to a file input that it is given. Outside Android this happens
 * directly. On Android a bottom sheet comes first, and its answer sets the input's `capture` and
 * `accept` before the input is clicked.
 */
import { Directive, inject, input } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { getPlatform } from '@app/core/mobile/platform';
import { MediaSourceType, PromptMediaBottomSheetComponent } from './prompt-media-bottom-sheet.component';

/** On a button that stands for a hidden file input; in the Android app it first asks what to attach. */
@Directive({ selector: '[trelvaInputFileMedia]', host: { '(click)': 'choose()' } })
export class InputFileMediaDirective {
  readonly inputFileElement = input.required<HTMLInputElement>();
  /**
   * Applied only after "FILE" was chosen on Android; elsewhere the input keeps its own `accept`.
   */
  readonly acceptFileTypes = input<string>();
  readonly mediaType = input<readonly MediaSourceType[]>(['FILE', 'CAMERA', 'VIDEO']);

  private readonly sheets = inject(MatBottomSheet);

  protected choose(): void {
    if (getPlatform() !== 'android') {
      // Stays within the user's own click, without which browsers may refuse to open the file
      // chooser.
      this.inputFileElement().click();
      return;
    }
    this.sheets
      .open(PromptMediaBottomSheetComponent, { data: this.mediaType() })
      .afterDismissed()
      .subscribe((source?: MediaSourceType) => source && this.open(source));
  }

  private open(source: MediaSourceType): void {
    const element = this.inputFileElement();
    if (source === 'FILE') {
      // The same input serves every choice, so what an earlier "CAMERA" left behind has to be
      // undone here.
      element.removeAttribute('capture');
      element.accept = this.acceptFileTypes() ?? '';
    } else {
      element.setAttribute('capture', '');
      element.accept = source === 'CAMERA' ? 'image/*' : 'video/*';
    }
    element.click();
  }
}
