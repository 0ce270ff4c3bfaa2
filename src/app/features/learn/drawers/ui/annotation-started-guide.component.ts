/*
 * Lists what can be done with annotations, one row for each entry of a constant table. The
 * template reads each entry by position, and the host and its rows carry the list roles because
 * they are not real list elements.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/**
 * The order within a row is fixed: icon name, title key, description key. Swapping two of them
 * would show a key as an icon or a description as a title. The const assertion keeps the literal
 * types, which lets the compiler check the names against the inputs they are bound to. The rows
 * appear in this order, and tracking them by index is enough because the table doesn't change.
 */
const ANNOTATION_STARTED_GUIDES = [
  ['add-note--small', 'add_note', 'add_note_annotation_guide_description'],
  ['highlight--small', 'highlight_text', 'highlight_text_annotation_guide_description'],
  ['note--small', 'see_annotations_in_context', 'see_annotations_guide_description'],
  ['delete--small', 'remove_entries', 'remove_entries_annotation_guide_description'],
  ['edit--small', 'edit', 'edit_annotation_guide_description'],
  ['sync--small', 'cross_device_support', 'cross_device_support_annotation_guide_description'],
] as const;

/** What annotations can do. */
@Component({
  selector: 'trelva-annotation-started-guide',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @for (guide of guides; track $index) {
      <div role="listitem">
        <span class="badge"><trelva-svg-icon [icon]="guide[0]" /></span>
        <strong>{{ guide[1] | translate }}</strong>
        <p class="details">{{ guide[2] | translate }}</p>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
    }

    div {
      display: grid;
      grid-template-columns: 36px 1fr;
      column-gap: 12px;
    }

    .badge {
      display: grid;
      grid-row: span 2;
      place-items: center;
      height: 36px;
      border-radius: 50%;
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-primary);
    }

    strong {
      font: var(--mat-sys-title-small);
    }
  `,
  host: { role: 'list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnnotationStartedGuideComponent {
  /**
   * A template sees members of its class and not constants of the module, hence this field.
   */
  protected readonly guides = ANNOTATION_STARTED_GUIDES;
}
