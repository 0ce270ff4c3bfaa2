/*
 * Puts an avatar beside a name in one row. The picture is the logo's tiny version, or its full url
 * when there is no tiny one. An expiry date goes to the avatar and also turns on its warning icon,
 * so one input controls both.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { MediaDTO } from '@app/api/model/media-dto';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';

/** A team's picture and name; with its id, a link to its profile. */
@Component({
  selector: 'trelva-team-name',
  imports: [AvatarComponent, RouterLink],
  template: `
    <trelva-avatar
      [isCursorPointer]="false"
      [titleText]="name()"
      [logoUrl]="logo()?.tiny || logo()?.url"
      [showWarningIcon]="!!expiryDate()"
      [expiryDate]="expiryDate()"
    />
    @if (teamId(); as teamId) {
      <a [routerLink]="['/teamProfile', teamId]">{{ name() }}</a>
    } @else {
      {{ name() }}
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      padding-block: 4px;
      overflow-wrap: anywhere;
    }

    trelva-avatar {
      flex: none;
    }

    a {
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamNameComponent {
  readonly name = input.required<string | undefined>();
  readonly logo = input<MediaDTO>();
  /**
   * Tested for truth in the template: 42 gives a link to /teamProfile/42, while a missing id
   * leaves the name as plain text.
   */
  readonly teamId = input<number>();
  /** Formatted; warns that the team will be deleted then. */
  readonly expiryDate = input<string | null>();
}
