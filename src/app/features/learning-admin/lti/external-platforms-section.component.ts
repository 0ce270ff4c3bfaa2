/*
 * Shows outside platforms in a sortable, paged table and leaves the data to its parent. The rows,
 * the page number and whether more follow come in as inputs. A change of page goes out as a single
 * event that joins the page with the sort order, which is read from the table's MatSort at that
 * moment and not kept here a second time.
 */
import { ChangeDetectionStrategy, Component, inject, input, output, viewChild } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatSort, MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { TablePaginationButtonComponent } from '@app/shared/lists/table-pagination-button.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AddEditPlatformDialogComponent } from './add-edit-platform-dialog.component';

export interface ExternalPlatform {
  /** The platform's id, which is an address. */
  iss: string;
  clientId: string;
}

/**
 * The field is the id of the active sort header, not a property of ExternalPlatform: the
 * configuration page starts with 'PLATFORM_ID', while the property is called iss.
 */
export interface PlatformsRefreshEvent {
  page: number;
  field: string;
  order: 'ASC' | 'DESC';
}

/** The outside platforms that may launch a content. */
@Component({
  selector: 'trelva-external-platforms-section',
  imports: [
    MatButton,
    MatSort,
    MatSortHeader,
    MatTableModule,
    SvgIconComponent,
    TablePaginationButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './external-platforms-section.component.html',
  styles: `
    :host {
      display: block;
    }

    header {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 16px;
      padding: var(--card-padding);
    }

    th,
    td {
      padding-inline: var(--card-padding);
      overflow-wrap: anywhere;
    }

    .mat-column-actions {
      color: var(--mat-sys-on-surface-variant);
      white-space: nowrap;
    }

    .delete {
      margin-inline-start: 12px;
    }

    .none {
      padding: 32px 16px;
      text-align: center;
    }

    trelva-table-pagination-button {
      padding: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalPlatformsSectionComponent {
  private readonly dialogs = inject(DialogService);

  readonly platforms = input.required<ExternalPlatform[]>();
  readonly page = input(0);
  readonly hasMore = input(false);

  readonly refresh = output<PlatformsRefreshEvent>();

  /**
   * Required, so the template has to keep a matSort, and reading this before the view exists
   * throws.
   */
  private readonly sort = viewChild.required(MatSort);
  /**
   * These names have to match the column definitions in the template. Material also builds a CSS
   * class from each, which is how .mat-column-actions in the styles finds its cells.
   */
  protected readonly columns = ['PLATFORM_ID', 'CLIENT_ID', 'actions'];

  protected showPage(page: number): void {
    const { active, direction } = this.sort();
    // MatSort's direction is empty when no sorting is active, and that counts as ascending: page 2
    // with 'CLIENT_ID' and no direction is emitted as page 2, 'CLIENT_ID', 'ASC'.
    this.refresh.emit({ page, field: active, order: direction === 'desc' ? 'DESC' : 'ASC' });
  }

  protected openAddEditPlatformDialog(): void {
    // The result of the dialog is not used, so closing it emits no refresh.
    void this.dialogs.open(AddEditPlatformDialogComponent);
  }
}
