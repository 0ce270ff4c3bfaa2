/*
 * Shows what is shared with one team, either its courses or its modules. A signal holds which of
 * the two is wanted, and the loaded record takes that signal as its query and turns each value
 * into a request. Both answers are narrowed to one row type, so the template can treat them alike.
 * The dialog only reads and returns no result.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import { MatDialogModule } from '@angular/material/dialog';
import { RouterLink } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { TeamSharedContentApiService } from '@app/api/team-shared-content/team-shared-content-api.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { PhoneRowsDirective } from '@app/shared/lists/phone-rows/phone-rows.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

/**
 * The fields that the rows may rely on, whichever of the two requests supplied them.
 */
type SharedContent = Pick<LearningModuleDTO, 'id' | 'code' | 'title' | 'courseDTO'>;

/** The courses or the modules that a team has, each leading to where that is decided. */
@Component({
  selector: 'trelva-teams-shared-courses-modules-dialog',
  imports: [
    DialogTitleComponent,
    EmptyViewComponent,
    MatButton,
    MatButtonToggleModule,
    MatDialogModule,
    PhoneRowsDirective,
    RecordStateComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './teams-shared-courses-modules-dialog.component.html',
  styleUrl: './dialog-table.scss',
  styles: `
    mat-dialog-content {
      min-height: 320px;
    }

    mat-button-toggle-group {
      flex: none;
      align-self: start;
    }

    .end {
      text-align: end;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsSharedCoursesModulesDialogComponent extends BaseDialog<{ teamId: number }> {
  static override readonly config: DialogConfig = { size: 'medium' };

  private readonly sharedApi = inject(TeamSharedContentApiService);

  /**
   * Courses come first. The signal is also the query below, so setting it is what asks for the
   * other list.
   */
  protected readonly kind = signal<'courses' | 'modules'>('courses');
  /**
   * The signal itself is handed over, not its value; calling it here would fix the query at
   * 'courses'.
   */
  protected readonly contents = new LoadedRecord({
    query: this.kind,
    // The declared return type joins the two branches into one. Any kind other than 'courses' goes
    // to the modules request, so a third kind would need a branch of its own.
    load: (kind): Observable<SharedContent[]> =>
      kind === 'courses'
        ? this.sharedApi.getLearningCoursesSharedWithTeamUsingGET(this.data.teamId)
        : this.sharedApi.getLearningModulesSharedWithTeamUsingGET(this.data.teamId),
  });
}
