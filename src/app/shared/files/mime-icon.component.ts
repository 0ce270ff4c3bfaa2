/*
 * Chooses an icon for a file and draws it, or draws nothing if there is none. The name and media
 * type give a family, and the family is looked up in one of two tables, depending on
 * `simpleLineIcon`.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { FileType, fileTypeOf } from '@app/shared/files/file-type';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import type { IconSize } from '@app/shared/media/svg-icon/svg.service';

/**
 * Must name every family: a new one in FileType does not compile until it has a line icon.
 */
const LINE_ICONS: Record<FileType, IconName> = {
  IMAGE: 'image--small',
  VIDEO: 'video--small',
  URL: 'video--small',
  AUDIO: 'audio--small',
  PDF: 'document--small',
  PPOINT: 'document--small',
  WORD: 'document--small',
  EXCEL: 'document--small',
};
/**
 * May have gaps. Images, audio files and URLs have no large icon, so nothing is drawn for them.
 */
const LARGE_ICONS: Partial<Record<FileType, IconName>> = {
  VIDEO: 'video--large',
  PDF: 'document-pdf.svg',
  PPOINT: 'document-ppt.svg',
  WORD: 'document-doc.svg',
  EXCEL: 'document-xls.svg',
};

/** The icon of a file's family; the name decides, and the media type where there is no name. */
@Component({
  selector: 'trelva-mime-icon',
  imports: [SvgIconComponent],
  template: `
    @if (icon(); as icon) {
      <trelva-svg-icon [icon]="icon" [size]="simpleLineIcon() ? undefined : size()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MimeIconComponent {
  readonly mime = input<string | null | undefined>('');
  readonly filename = input<string | null>();
  /**
   * Ignored for line icons.
   */
  readonly size = input<IconSize>('large');
  readonly simpleLineIcon = input(false, { transform: booleanAttribute });

  protected readonly icon = computed(() => {
    const family = fileTypeOf({ fileName: this.filename(), fileMime: this.mime() });
    // An unknown family is '' and falls through as it is, which the template takes for no icon.
    // "a.docx" gives 'document--small' as a line icon, else 'document-doc.svg'.
    return family && (this.simpleLineIcon() ? LINE_ICONS : LARGE_ICONS)[family];
  });
}
