import { computed, inject, linkedSignal, signal } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TextKey } from '@app/core/language/text-key';
import { CurrentUserActions, selectCurrentUser } from '@app/core/store';
import { Action, Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { OwnSettingsService } from './own-settings.service';

type Profile = Partial<UserProfileDTO>;

interface NotificationSetting {
  text: TextKey;
  read: (profile: Profile) => boolean | undefined;
  write: (isOn: boolean) => Profile;
  /** Tells the store. */
  saved?: (isOn: boolean) => Action;
}

export const EMAIL_REMINDERS: NotificationSetting = {
  text: 'enterprise_email_reminder_title',
  read: profile => profile.properties?.emailReminders,
  write: emailReminders => ({ properties: { emailReminders } }),
  saved: emailReminders => CurrentUserActions.updateEmailReminderNotification({ emailReminders }),
};

/** The store learns of it through the socket, as it does in the user's other tabs. */
export const CHATS_MUTED: NotificationSetting = {
  text: 'mute_all_chat_notifications',
  read: profile => profile.allChannelsMuted,
  write: allChannelsMuted => ({ allChannelsMuted }),
};

export const NEWS_MUTED: NotificationSetting = {
  text: 'mute_news_post_notifications',
  read: profile => profile.newsFeedNotificationsMuted,
  write: newsFeedNotificationsMuted => ({ newsFeedNotificationsMuted }),
  saved: newsFeedNotificationsMuted =>
    CurrentUserActions.updateNewsfeedNotification({ newsFeedNotificationsMuted }),
};

export const STREAMS_MUTED: NotificationSetting = {
  text: 'mute_stream_notifications',
  read: profile => profile.streamNotificationsMuted,
  write: streamNotificationsMuted => ({ streamNotificationsMuted }),
  saved: streamNotificationsMuted =>
    CurrentUserActions.updateStreamNotification({ streamNotificationsMuted }),
};

/** Stands where the user put it while that is being saved, and otherwise where the server has it. */
export class NotificationSwitch {
  private readonly store = inject(Store);
  private readonly settings = inject(OwnSettingsService);

  private readonly user = this.store.selectSignal(selectCurrentUser);
  private readonly stored = computed(() => !!this.setting.read(this.user()));
  private readonly confirmed = linkedSignal(() => this.stored());
  private readonly wanted = signal<boolean | undefined>(undefined);
  private runningSaves = 0;

  readonly isOn = computed(() => this.wanted() ?? this.confirmed());

  constructor(readonly setting: NotificationSetting) {}

  flip(isOn: boolean): void {
    const { read, write, saved } = this.setting;
    this.wanted.set(isOn);
    this.runningSaves++;
    this.settings
      .save(write(isOn))
      .pipe(finalize(() => --this.runningSaves || this.wanted.set(undefined)))
      .subscribe(profile => {
        const answer = !!read(profile);
        this.confirmed.set(answer);
        if (saved) {
          this.store.dispatch(saved(answer));
        }
      });
  }
}
