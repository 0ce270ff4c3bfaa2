import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent, AvatarSize } from './avatar/avatar.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The top of every profile: who somebody is. */
@Component({
  selector: 'trelva-profile-card-header',
  imports: [AvatarComponent, MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-avatar
      [size]="iconSize()"
      [isCursorPointer]="false"
      [titleText]="screenName()"
      [logoUrl]="logoUrl()"
      [isOutOfOffice]="isOutOfOffice()"
    />
    <div class="text">
      @if (isGuestUser()) {
        <span class="tag brand">{{ 'guest_user' | translate }}</span>
      }
      <div class="name" [class]="iconSize()">
        {{ screenName() }}
        @switch (gender()) {
          @case ('MALE') {
            <trelva-svg-icon icon="male--small" />
            <span class="visually-hidden">{{ 'male' | translate }}</span>
          }
          @case ('FEMALE') {
            <trelva-svg-icon icon="female--small" />
            <span class="visually-hidden">{{ 'female' | translate }}</span>
          }
        }
      </div>
      @if (jobTitle(); as jobTitle) {
        <div class="details">{{ jobTitle }}</div>
      }
      @if (isChatEnabled()) {
        <button matButton="filled" class="chat" (click)="chatWithUser.emit()">
          {{ 'start_a_chat' | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .medium {
      font-weight: 600;
    }

    .large {
      font: var(--mat-sys-headline-small);
    }

    .name trelva-svg-icon {
      color: var(--mat-sys-on-surface-variant);
    }

    .chat {
      margin-block-start: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileCardHeaderComponent {
  readonly screenName = input<string>();
  readonly logoUrl = input<string | null>();
  readonly isGuestUser = input(false, { transform: booleanAttribute });
  readonly gender = input<'MALE' | 'FEMALE' | 'OTHER' | null>();
  readonly jobTitle = input<string | null>();
  readonly isChatEnabled = input(false, { transform: booleanAttribute });
  readonly isOutOfOffice = input(false, { transform: booleanAttribute });
  readonly iconSize = input<AvatarSize>('large');

  readonly chatWithUser = output();
}
