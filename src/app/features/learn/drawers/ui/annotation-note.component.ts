import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';

/** One note or highlight in the notebook. */
@Component({
  selector: 'trelva-annotation-note',
  imports: [AsyncPipe, MatIconButton, MatMenuModule, NgxDatePipe, SvgIconComponent, TranslatePipe],
  template: `
    @let note = commentWithoutStyle();
    <div class="facts details">
      <time [attr.datetime]="modifiedAt()">
        {{ modifiedAt() | ngxDate: 'longDate' | async }} {{ modifiedAt() | ngxDate: 'shortTime24H' | async }}
      </time>
      <span aria-hidden="true">·</span>
      <trelva-svg-icon [icon]="note ? 'add-note--small' : 'highlight--small'" />
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'more_actions' | translate"
        [matMenuTriggerFor]="menu"
      >
        <trelva-svg-icon icon="more-action--medium" />
      </button>
    </div>
    <button type="button" class="link" (click)="scrollToAnnotation.emit()">
      <span>{{ selectedText() }}</span>
    </button>
    @if (note) {
      <p [innerHTML]="note"></p>
    }

    <mat-menu #menu xPosition="before">
      <ng-template matMenuContent>
        @if (note) {
          <button mat-menu-item type="button" (click)="editNoteAnnotation.emit()">
            <trelva-svg-icon icon="edit--small" />{{ 'edit' | translate }}
          </button>
        }
        <button mat-menu-item type="button" class="danger" (click)="deleteAnnotation.emit()">
          <trelva-svg-icon icon="delete--small" />{{ 'delete' | translate }}
        </button>
      </ng-template>
    </mat-menu>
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

      button {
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
  readonly modifiedAt = input<string>();
  /** HTML. */
  readonly comment = input<string>();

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
}
