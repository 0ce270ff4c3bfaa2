/*
 * Builds one `NotificationSwitch` for each setting and lets the template draw a toggle from it.
 * The toggle shows `isOn()` and passes the new position straight to `flip`, so there is no form
 * and no submit button. Which switches appear follows from two store signals, for guests and for
 * streams.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { selectIsGuestUser, selectIsStreamsEnabled } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  CHATS_MUTED,
  EMAIL_REMINDERS,
  NEWS_MUTED,
  NotificationSwitch,
  STREAMS_MUTED,
} from '../data/notification-switch';

/** What the user wants to be told about. Each switch is saved at once. */
@Component({
  selector: 'trelva-account-edit-notification',
  imports: [MatSlideToggle, TranslatePipe],
  template: `
    <header class="page-header">
      <h1 class="title-in-bar">{{ 'notifications' | translate }}</h1>
    </header>
    <div class="card">
      @for (entry of switches(); track entry) {
        <mat-slide-toggle
          labelPosition="before"
          [checked]="entry.isOn()"
          (change)="entry.flip($event.checked)"
        >
          {{ entry.setting.text | translate }}
        </mat-slide-toggle>
      }
    </div>
  `,
  styles: `
    .card {
      padding-block: 4px;
    }

    mat-slide-toggle {
      display: block;
      padding-block: 12px;

      + mat-slide-toggle {
        border-block-start: 1px solid var(--mat-sys-surface-variant);
      }

      ::ng-deep .mdc-form-field {
        display: flex;
      }

      ::ng-deep .mdc-switch + .mdc-label {
        flex: 1;
        padding-inline: 0 16px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountEditNotificationComponent {
  private readonly store = inject(Store);
  private readonly isGuest = this.store.selectSignal(selectIsGuestUser);
  private readonly hasStreams = this.store.selectSignal(selectIsStreamsEnabled);
  /**
   * Created once and kept, so a recomputed `switches` holds the same objects. The template tracks
   * rows by identity, and fresh objects would make it rebuild each toggle.
   */
  private readonly forEverybody = [EMAIL_REMINDERS, CHATS_MUTED, NEWS_MUTED].map(
    setting => new NotificationSwitch(setting),
  );
  private readonly streams = new NotificationSwitch(STREAMS_MUTED);

  /**
   * Gives four entries, with streams last, to a user who has streams and is no guest; otherwise
   * the three for everybody.
   */
  protected readonly switches = computed(() =>
    this.hasStreams() && !this.isGuest() ? [...this.forEverybody, this.streams] : this.forEverybody,
  );
}
