/*
 * Lets a form pick one user by typing part of a name. The host owns the `FormControl` and passes
 * it in with its label; the shared picker calls `search` for matches and `nameOf` for the text
 * that stands for each.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { UsersApiService } from '@app/api/users/users-api.service';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';

/** Chooses the trainer of a module or the host of an event. */
@Component({
  selector: 'trelva-user-choice',
  imports: [SingleChoiceComponent],
  template: `
    <trelva-single-choice
      placeholder="search_and_select_a_user"
      [labelText]="labelText()"
      [control]="control()"
      [minLength]="3"
      [nameOf]="nameOf"
      [search]="search"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserChoiceComponent {
  private readonly usersApi = inject(UsersApiService);

  readonly control = input.required<FormControl<UserProfileDTO | null>>();
  readonly labelText = input.required<TextKey>();

  protected readonly nameOf = (user: UserProfileDTO) => user.screenName;
  /**
   * An arrow function in a field keeps `this` when the template hands it to the picker as a value.
   * It asks for page 0 alone, so a longer list of matches is cut at `pageSize`.
   */
  protected readonly search = (filter: string) =>
    this.usersApi.named.getListUsersSearchSimpleUsingGET({
      filter,
      sortField: 'lastname',
      order: 'asc',
      page: 0,
      pageSize: APP_CONSTANTS.pageSize,
    });
}
