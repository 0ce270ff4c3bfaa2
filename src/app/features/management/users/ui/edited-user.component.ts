import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TextKey } from '@app/core/language/text-key';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The first row of a form: whose account it changes. */
@Component({
  selector: 'trelva-edited-user',
  imports: [AvatarComponent, TranslatePipe],
  template: `
    <p class="details">{{ labelText() | translate }}{{ ':' | translate }}</p>
    <trelva-avatar
      size="small"
      showText
      isTitleTextStrong
      [isCursorPointer]="false"
      [logoUrl]="user().avatar?.thumbnail ?? user().avatar?.url"
      [titleText]="user().screenName"
    />
  `,
  styles: ':host { display: grid; gap: 8px; }',
  host: { class: 'wide' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditedUserComponent {
  readonly user = input.required<UserProfileDTO>();
  readonly labelText = input.required<TextKey>();
}
