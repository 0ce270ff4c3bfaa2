/*
 * Renders a Material table of the posts it is given and loads nothing itself. Each row shows the
 * title, the planned day and time, and a link to the post's editor. The two date pipes deliver
 * their text asynchronously, so each passes through the async pipe. A click on the link navigates
 * and also emits closeDialog, so that a surrounding dialog can go away. An empty list keeps the
 * header row and adds a line saying that no data was found.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { StreamPostDTO } from '@app/api/model/stream-post-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** The posts that wait for their time, each with the way to its editor. */
@Component({
  selector: 'trelva-stream-scheduled-post-list',
  imports: [
    AsyncPipe,
    MatIconButton,
    MatTableModule,
    NgxDatePipe,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <table
      mat-table
      [attr.aria-label]="'scheduled_posts_title' | translate"
      [dataSource]="scheduledStreamList()"
    >
      <ng-container matColumnDef="TITLE">
        <th *matHeaderCellDef mat-header-cell>{{ 'post_title' | translate }}</th>
        <td *matCellDef="let post" mat-cell>
          <span class="title">{{ post.title }}</span>
        </td>
      </ng-container>
      <ng-container matColumnDef="SCHEDULED_TIME">
        <th *matHeaderCellDef mat-header-cell>{{ 'scheduled_posts_time' | translate }}</th>
        <td *matCellDef="let post" mat-cell>
          {{ post.scheduleTime | ngxDate: 'longDate' | async }}
          {{ post.scheduleTime | ngxDate: 'shortTime24H' | async }}
        </td>
      </ng-container>
      <ng-container matColumnDef="actions">
        <th *matHeaderCellDef mat-header-cell>{{ 'actions' | translate }}</th>
        <td *matCellDef="let post" mat-cell>
          <a
            matIconButton
            [attr.aria-label]="'edit' | translate"
            [routerLink]="['/streams', post.stream.id, 'posts', post.id, 'edit']"
            (click)="closeDialog.emit()"
          >
            <trelva-svg-icon icon="edit--small" />
          </a>
        </td>
      </ng-container>
      <tr *matHeaderRowDef="columns" mat-header-row></tr>
      <tr *matRowDef="let post; columns: columns" mat-row></tr>
    </table>
    @if (!scheduledStreamList().length) {
      <p class="details">{{ 'no_data_found' | translate }}</p>
    }
  `,
  styles: `
    @use 'text';

    th {
      overflow-wrap: normal;
    }

    :is(th, td) {
      padding-block: 8px;
    }

    .title {
      @include text.lines(3);
    }

    p {
      padding: 24px;
      text-align: center;
    }
  `,
  host: { class: 'compact' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamScheduledPostListComponent {
  /**
   * Rows appear in the order given, since nothing sorts them here. Hand in a new array after a
   * change: one altered in place leaves the signal, and so the table, as it was. Every post needs
   * its stream, because the edit link reads the stream's id: post 12 of stream 5 leads to
   * /streams/5/posts/12/edit.
   */
  readonly scheduledStreamList = input.required<readonly StreamPostDTO[]>();

  /** An editor is about to open. */
  readonly closeDialog = output();

  /**
   * Serves the header row and the data rows alike, and its order is the order on screen. Each name
   * must match a matColumnDef in the template, or the table throws when it renders.
   */
  protected readonly columns = ['TITLE', 'SCHEDULED_TIME', 'actions'];
}
