/*
 * Offers the sources that its opener allows and hands back the one picked. The allowed sources
 * come in as the sheet's data, and a click on an entry dismisses the sheet with its source as the
 * result. A sheet closed in another way gives undefined.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { MatListModule } from '@angular/material/list';
import { TranslatePipe } from '@ngx-translate/core';

export type MediaSourceType = 'FILE' | 'CAMERA' | 'VIDEO';

/**
 * Fixes the order on the sheet; the labels are translation keys.
 */
const ENTRIES: readonly { source: MediaSourceType; label: string }[] = [
  { source: 'FILE', label: 'files' },
  { source: 'CAMERA', label: 'take_photo' },
  { source: 'VIDEO', label: 'take_video' },
];

/** Asks the user of a phone for a file, a new photo or a new video. */
@Component({
  selector: 'trelva-prompt-media-bottom-sheet',
  imports: [MatListModule, TranslatePipe],
  template: `
    <mat-action-list>
      @for (entry of entries; track entry.source) {
        <button mat-list-item type="button" (click)="choose(entry.source)">
          {{ entry.label | translate }}
        </button>
      }
    </mat-action-list>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromptMediaBottomSheetComponent {
  private readonly sheet = inject<MatBottomSheetRef<unknown, MediaSourceType>>(MatBottomSheetRef);
  private readonly sources = inject<readonly MediaSourceType[]>(MAT_BOTTOM_SHEET_DATA);

  /**
   * Filtering the fixed list keeps its order: data of ['VIDEO', 'FILE'] still shows the files
   * first. This initialiser reads `sources`, so it must stay below it.
   */
  protected readonly entries = ENTRIES.filter(({ source }) => this.sources.includes(source));

  protected choose(source: MediaSourceType): void {
    this.sheet.dismiss(source);
  }
}
