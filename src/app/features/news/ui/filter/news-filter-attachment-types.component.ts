/*
 * Lets the reader choose kinds of attachments with checkboxes and writes the choice straight into
 * the parent's form. The form control is the only place where the choice is kept: the ticks and
 * the pill's text are derived from it. Every change goes through `choose`, which keeps the value
 * in one normal form, so that a full selection is always `['ALL']`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatCheckbox } from '@angular/material/checkbox';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NewsFilter } from '../../data/news-filter';
import { firstAndMore } from './first-and-more';
import { NewsFilterChoiceComponent } from './news-filter-choice.component';
import { NewsFilterForm } from './news-filter-form';

type AttachmentType = NewsFilter['attachmentTypes'][number];

const LABELS: Record<AttachmentType, string> = {
  ALL: 'attachment_type_all',
  PDF: 'attachment_type_pdf',
  IMAGE: 'attachment_type_image',
  VIDEO: 'attachment_type_video',
  WORD: 'attachment_type_word',
  EXCEL: 'attachment_type_excel',
  POWERPOINT: 'attachment_type_powerpoint',
};
/**
 * Leaves out `ALL`, which stands for the whole list. The order here is that of the checkboxes and
 * of the stored value.
 */
const FILE_TYPES: readonly AttachmentType[] = ['PDF', 'IMAGE', 'VIDEO', 'WORD', 'EXCEL', 'POWERPOINT'];

@Component({
  selector: 'trelva-news-filter-attachment-types',
  imports: [MatCheckbox, NewsFilterChoiceComponent, TranslatePipe],
  template: `
    <trelva-news-filter-choice
      label="attachments"
      title="attachments"
      [value]="value()"
      (removed)="choose([])"
    >
      <ng-template #box>
        <div class="boxes">
          <mat-checkbox [checked]="isAll()" (change)="choose($event.checked ? fileTypes : [])">
            {{ labels.ALL | translate }}
          </mat-checkbox>
          @for (type of fileTypes; track type) {
            <mat-checkbox [checked]="ticked().includes(type)" (change)="toggle(type)">
              {{ labels[type] | translate }}
            </mat-checkbox>
          }
        </div>
      </ng-template>
    </trelva-news-filter-choice>
  `,
  styles: `
    .boxes {
      display: grid;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterAttachmentTypesComponent {
  private readonly translate = inject(TranslateService);

  readonly parentForm = input.required<NewsFilterForm>();

  protected readonly labels = LABELS;
  protected readonly fileTypes = FILE_TYPES;
  private readonly types = controlSignal(
    () => this.parentForm().controls.main.controls.attachmentTypes,
    ({ value }) => value,
  );
  protected readonly isAll = computed(() => !!this.types()?.includes('ALL'));
  /**
   * `ALL` is spread out into the single types, so every box appears ticked and one of them can be
   * taken away.
   */
  protected readonly ticked = computed(() => (this.isAll() ? FILE_TYPES : (this.types() ?? [])));
  protected readonly value = computed(() => {
    // The result is not used: reading it makes the text depend on the language. `instant` alone
    // would not cause a new computation after a switch.
    this.translate.currentLang();
    return firstAndMore((this.types() ?? []).map(type => String(this.translate.instant(LABELS[type]))));
  });

  /**
   * Works on the spread-out list. Unticking `WORD` while the form holds `['ALL']` leaves the other
   * five types; ticking it again makes six, which `choose` turns back into `['ALL']`.
   */
  protected toggle(type: AttachmentType): void {
    const ticked = this.ticked();
    this.choose(ticked.includes(type) ? ticked.filter(other => other !== type) : [...ticked, type]);
  }

  /** All of them together are "all", which lets every kind of file through. */
  protected choose(types: readonly AttachmentType[]): void {
    // Filtering the fixed list, not the argument, gives the same order whatever the order of
    // clicks, and drops duplicates. An empty choice stays an empty array.
    const inOrder = FILE_TYPES.filter(type => types.includes(type));
    this.parentForm().controls.main.controls.attachmentTypes.setValue(
      inOrder.length === FILE_TYPES.length ? ['ALL'] : inOrder,
    );
  }
}
