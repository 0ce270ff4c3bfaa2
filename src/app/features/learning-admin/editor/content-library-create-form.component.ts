/*
 * Lays out cards for the details and the bonus settings, and above them the creator when existing
 * content is edited. It makes no controls of its own: both form groups belong to whoever passes
 * them in, so what the user types lands there directly.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { DetailsForm } from '@app/shared/content-details/content-details';
import { ContentLibraryBonusSettingsComponent } from '@app/shared/content-details/content-library-bonus-settings.component';
import { ContentLibraryCreateFormDetailsComponent } from '@app/shared/content-details/content-library-create-form-details.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { PlannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { TranslatePipe } from '@ngx-translate/core';

/** The first step of the editor. */
@Component({
  selector: 'trelva-content-library-create-form',
  imports: [
    AvatarComponent,
    ContentLibraryBonusSettingsComponent,
    ContentLibraryCreateFormDetailsComponent,
    TranslatePipe,
  ],
  template: `
    @if (!isCreation()) {
      <div class="card beside">
        {{ 'creator' | translate }}{{ ':' | translate }}
        <trelva-avatar
          showText
          size="small"
          [isCursorPointer]="false"
          [logoUrl]="creatorAvatar()?.tiny ?? creatorAvatar()?.url"
          [titleText]="creatorScreenName()"
        />
      </div>
    }
    <trelva-content-library-create-form-details class="card" [form]="form()" />
    <trelva-content-library-bonus-settings
      class="card"
      [bonusForm]="bonusForm()"
      [isBonusContentForm]="form().controls.isBonusContent"
    />
  `,
  styleUrl: './step.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryCreateFormComponent {
  /**
   * Its isBonusContent control goes to the bonus card as well, beside that card's own group, so
   * the two groups meet there.
   */
  readonly form = input.required<DetailsForm>();
  readonly bonusForm = input.required<PlannedTimeForm>();
  /**
   * Left out, it counts as editing, and the creator card shows.
   */
  readonly isCreation = input(false);
  /**
   * The tiny picture is preferred and the full address stands in when there is none. Without an
   * avatar the logo address is undefined.
   */
  readonly creatorAvatar = input<MediaDTO>();
  readonly creatorScreenName = input<string>();
}
