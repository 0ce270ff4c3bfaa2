/*
 * Lets the reader filter by one author, using a picker that is built for several users. The form
 * control holds the author or null, and both the pill and the picker's list are derived from it.
 * Choosing someone else replaces the author and closes the box, while removing leaves the box as
 * it is.
 */
import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SelectMultipleUsersContainerComponent } from '@app/shared/pickers/select-multiple-users/select-multiple-users-container.component';
import { NewsFilter } from '../../data/news-filter';
import { NewsFilterChoiceComponent } from './news-filter-choice.component';
import { NewsFilterForm } from './news-filter-form';

@Component({
  selector: 'trelva-news-filter-author',
  imports: [NewsFilterChoiceComponent, SelectMultipleUsersContainerComponent],
  template: `
    <trelva-news-filter-choice
      label="author"
      title="author"
      [value]="author()?.screenName ?? ''"
      (removed)="setAuthor(null)"
    >
      <ng-template #box>
        <trelva-select-multiple-users-container
          [users]="users()"
          (addUser)="addUser($event)"
          (removeUser)="setAuthor(null)"
        />
      </ng-template>
    </trelva-news-filter-choice>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterAuthorComponent {
  readonly parentForm = input.required<NewsFilterForm>();

  private readonly choice = viewChild.required(NewsFilterChoiceComponent);
  protected readonly author = controlSignal(
    () => this.parentForm().controls.main.controls.author,
    ({ value }) => value,
  );
  /**
   * The picker expects a list, so one author becomes a list of one, and null an empty list.
   */
  protected readonly users = computed(() => [this.author()].filter(author => !!author));

  protected addUser(user: NonNullable<NewsFilter['author']>): void {
    // Picking the author who is already set changes nothing: the form reports no change and the
    // box stays open.
    if (user.userId !== this.author()?.userId) {
      this.setAuthor(user);
      this.choice().close();
    }
  }

  protected setAuthor(author: NewsFilter['author']): void {
    this.parentForm().controls.main.controls.author.setValue(author);
  }
}
