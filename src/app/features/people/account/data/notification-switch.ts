import { computed, inject, linkedSignal, signal } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { TextKey } from '@app/core/language/text-key';
import { CurrentUserActions, selectCurrentUser } from '@app/core/store';
import { Action, Store } from '@ngrx/store';
import { Subject, concatMap, finalize, tap } from 'rxjs';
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

interface Flip {
  isOn: boolean;
}

/**
 * Stands where the user put it while that is being saved, and otherwise where the server has it. A second
 * flip is sent after the first, so that the last one stays.
 */
export class NotificationSwitch {
  private readonly store = inject(Store);
  private readonly settings = inject(OwnSettingsService);

  private readonly user = this.store.selectSignal(selectCurrentUser);
  private readonly stored = computed(() => !!this.setting.read(this.user()));
  private readonly confirmed = linkedSignal(() => this.stored());
  private readonly flips = new Subject<Flip>();
  private readonly latest = signal<Flip | undefined>(undefined);

  readonly isOn = computed(() => this.latest()?.isOn ?? this.confirmed());

  constructor(readonly setting: NotificationSetting) {
    // Whoever leaves the page still wants what they chose on it.
    this.flips.pipe(concatMap(flip => this.save(flip))).subscribe();
  }

  flip(isOn: boolean): void {
    const flip = { isOn };
    this.latest.set(flip);
    this.flips.next(flip);
  }

  private save(flip: Flip) {
    const { read, write, saved } = this.setting;
    return this.settings.save(write(flip.isOn)).pipe(
      tap(profile => {
        const answer = !!read(profile);
        this.confirmed.set(answer);
        if (saved) {
          this.store.dispatch(saved(answer));
        }
      }),
      finalize(() => this.latest() === flip && this.latest.set(undefined)),
    );
  }
}
