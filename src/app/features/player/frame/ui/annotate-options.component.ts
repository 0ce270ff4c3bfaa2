/*
 * Shows a floating row of buttons for one annotation draft and reports which of them was pressed,
 * without changing anything itself. The draft's flags pick the buttons: a bookmark gets a delete
 * button alone, anything else gets a note button and a last icon button. That last one deletes
 * when the draft is highlighted and bookmarks when it isn't; the highlight button appears only in
 * the second case. Without a draft the row is gone, while the host with its `aria-live` stays in
 * the page.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import type { AnnotationDraft } from '../data/annotations.service';

/** What can be done with a selection, a highlight or a bookmark. It floats at the top of the frame. */
@Component({
  selector: 'trelva-annotate-options',
  imports: [MatButton, MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    @if (learningContentAnnotation(); as annotation) {
      <div class="options">
        @if (annotation.bookmark) {
          <button matButton type="button" class="caution" (click)="delete.emit()">
            <trelva-svg-icon icon="delete--medium" />{{ 'delete_bookmark' | translate }}
          </button>
        } @else {
          @if (!annotation.highlighted) {
            <button matButton type="button" (click)="highlight.emit()">
              <trelva-svg-icon icon="highlight--medium" />{{ 'highlight' | translate }}
            </button>
          }
          <button matButton type="button" (click)="addNote.emit()">
            <trelva-svg-icon icon="media--medium" />{{ 'add_note' | translate }}
          </button>
          @let last = (annotation.highlighted ? 'delete' : 'bookmark') | translate;
          <button
            matIconButton
            type="button"
            [class.caution]="annotation.highlighted"
            [attr.aria-label]="last"
            [matTooltip]="last"
            (click)="(annotation.highlighted ? delete : bookmark).emit()"
          >
            <trelva-svg-icon [icon]="annotation.highlighted ? 'delete--medium' : 'bookmark--medium'" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    .options {
      position: absolute;
      z-index: 1;
      inset: 8px auto auto 50%;
      display: flex;
      align-items: center;
      width: max-content;
      max-width: calc(100vw - 24px);
      padding: 4px;
      border-radius: var(--mat-sys-corner-medium);
      background: var(--mat-sys-surface);
      box-shadow: var(--mat-sys-level2);
      translate: -50%;
    }

    .options .caution {
      color: var(--mat-sys-error);
    }
  `,
  host: { 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnnotateOptionsComponent {
  /** Without one nothing shows. */
  readonly learningContentAnnotation = input<AnnotationDraft>();

  /**
   * These outputs carry no value, so the listener has to know which passage the menu stands for at
   * the moment of the click.
   */
  readonly highlight = output();
  readonly addNote = output();
  /**
   * Comes only from a draft that is neither a bookmark nor highlighted.
   */
  readonly bookmark = output();
  /**
   * Two buttons lead here: the labelled one of a bookmark and the icon button of a highlight.
   */
  readonly delete = output();
}
