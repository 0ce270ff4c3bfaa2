/*
 * Draws one annotation as its time of change, the selected text and, where there is one, the
 * comment. The comment is first stripped of its tags, and whether text is left then decides three
 * things together: the icon, the paragraph and the edit entry of the menu. Clicks on the quote and
 * choices in the menu leave as outputs without a value, so the parent has to know which annotation
 * this instance stands for.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';

/** One note or highlight in the notebook. */
@Component({
  selector: 'trelva-annotation-note',
  imports: [AsyncPipe, MenuButtonComponent, NgxDatePipe, SvgIconComponent],
  template: `
    @let note = commentWithoutStyle();
    <div class="facts details">
      <time [attr.datetime]="modifiedAt()">
        {{ modifiedAt() | ngxDate: 'longDate' | async }} {{ modifiedAt() | ngxDate: 'shortTime24H' | async }}
      </time>
      <span aria-hidden="true">·</span>
      <trelva-svg-icon [icon]="note ? 'add-note--small' : 'highlight--small'" />
      <span class="more"><trelva-menu-button [entries]="entries()" /></span>
    </div>
    <button type="button" class="link" (click)="scrollToAnnotation.emit()">
      <span>{{ selectedText() }}</span>
    </button>
    @if (note) {
      <p [innerHTML]="note"></p>
    }
  `,
  styles: `
    @use 'text';

    :host {
      display: block;
      padding: 4px var(--gutter) 16px;
    }

    .facts {
      display: flex;
      align-items: center;
      gap: 6px;

      .more {
        display: flex;
        margin-inline: auto -10px;
      }
    }

    .link {
      display: block;

      span {
        @include text.quote;
      }
    }

    p {
      @include text.lines(3);
      margin-block-start: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnnotationNoteComponent {
  readonly selectedText = input.required<string>();
  /**
   * When it is undefined, Angular leaves the datetime attribute out.
   */
  readonly modifiedAt = input<string>();
  /** HTML. */
  readonly comment = input<string>();

  /**
   * Emitted by the button around the quote, so it works for a bare highlight as well as for a
   * note.
   */
  readonly scrollToAnnotation = output();
  readonly editNoteAnnotation = output();
  readonly deleteAnnotation = output();

  /** Still HTML, for its character references. A blank keeps the words of two lines apart. */
  protected readonly commentWithoutStyle = computed(() =>
    this.comment()
      ?.replace(/<\/p>|<br\s*\/?>/g, ' ')
      .replace(/<[^>]+>/g, '')
      .trim(),
  );

  /**
   * The edit entry depends on the stripped text, not on the raw comment. '<p>One</p><p>Two</p>'
   * becomes 'One Two' and can be edited, while '<p></p>' becomes empty and leaves false in the
   * place of the entry, with delete as the sole choice.
   */
  protected readonly entries = computed((): MenuEntries => [
    !!this.commentWithoutStyle() && {
      text: 'edit',
      icon: 'edit--small',
      run: () => this.editNoteAnnotation.emit(),
    },
    { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.deleteAnnotation.emit() },
  ]);
}
