/*
 * Shows one linked content as a row and opens the editor that fits it. Unlinking and toggling go
 * out as events, since the list owns the data. Opening takes a request first: the content is
 * fetched by its id, editorLink turns the answer into a route with its query parameters, and the
 * router goes there.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { Router } from '@angular/router';
import { LinkedContentDTO } from '@app/api/model/linked-content-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { editorLink } from '../../library/content-link';
import { codedTitle } from '../../status/batch-status';
import { StatusTagComponent } from '../../status/status-tag.component';

/** The row of a linked content. Its list fills in elements with the attributes `sort-icon` and `checkbox`. */
@Component({
  selector: 'trelva-module-section-item',
  imports: [MatIconButton, MatTooltip, StatusTagComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './module-section-item.component.html',
  styleUrl: './row.scss',
  styles: `
    .title {
      display: flex;
      flex: 1 1 240px;
      align-items: center;
      gap: 8px;
    }

    .tag {
      flex: none;
    }

    .lock {
      display: flex;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleSectionItemComponent {
  private readonly quizzesApi = inject(QuizManagementApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly router = inject(Router);
  /**
   * Handed to takeUntilDestroyed explicitly, because goToDetailsPage runs after construction,
   * outside an injection context.
   */
  private readonly destroyRef = inject(DestroyRef);

  readonly learningContent = input.required<LinkedContentDTO>();
  /** Its unlock condition is shown below it. */
  readonly isOpen = input(false);
  /** Unlinking is offered. */
  readonly isEnabled = input(true);
  readonly isUnlinkDisabled = input(false);

  readonly unlink = output<number>();
  readonly toggled = output();

  protected readonly name = computed(() =>
    codedTitle(this.learningContent().externalId, this.learningContent().title),
  );

  /** Which editor it opens in depends on its type, which the list doesn't tell. */
  protected goToDetailsPage(): void {
    // Read once, so the action's key and the request name the same content even if the input
    // changes in between.
    const { id } = this.learningContent();
    this.rowActions
      .run({ once: `open content ${id}`, request: () => this.quizzesApi.getGameUsingGET(id) })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(content => {
        // Reached only while the row exists. An answer that arrives after the row is destroyed is
        // dropped, so it can't pull a user who has moved on into an editor.
        const { link, queryParams } = editorLink(content);
        // Nothing here depends on how the navigation ends, and void marks its promise as
        // deliberately not awaited.
        void this.router.navigate(link, { queryParams });
      });
  }
}
