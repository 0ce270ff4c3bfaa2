/*
 * Gives an audio player its address, voice, speed and starting second from the settings stored for
 * the account, and writes new settings back. One map per account holds the settings by content id.
 * `start` joins that map with the voices on offer and stays undefined until the map is there, so
 * the player isn't created before its starting values are known.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { AccountStorageService } from '@app/core/session/accounts/account-storage.service';
import { selectCurrentUserInfo } from '@app/core/store';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { AudioSettings } from '@app/shared/media/audio-player/audio-settings';

/** Reads a content aloud: with the voice and speed of the last time, from where it stopped. */
@Component({
  selector: 'trelva-narrator',
  imports: [AudioPlayerComponent, TranslatePipe],
  template: `
    @if (start(); as start) {
      <trelva-audio-player
        role="group"
        showTime
        enableTimeSkip
        [attr.aria-label]="'narrator' | translate"
        [audioUrl]="start.audioUrl"
        [audioSettings]="start.settings"
        [narratorVoices]="narratorVoices()"
        (saveSettings)="saveAudioSettings($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NarratorComponent {
  private readonly storage = inject(AccountStorageService);
  /**
   * Read once, at creation: a plain value, not a signal.
   */
  private readonly user = inject(Store).selectSignal(selectCurrentUserInfo)();
  private readonly account = { companyId: this.user.companyId ?? '', username: this.user.username ?? '' };

  readonly contentId = input.required<number>();
  readonly narratorVoices = input.required<Readonly<Record<string, string>>>();

  /**
   * A failed load counts as an empty map, so the narrator still plays, with the first voice.
   * Uncaught, the error would be thrown wherever `stored` is read.
   */
  private readonly stored = toSignal(
    this.loadAudioSettings().pipe(catchError(() => of(new Map<number, AudioSettings>()))),
  );
  protected readonly start = computed(() => {
    const voices = this.narratorVoices();
    const [firstVoice] = Object.keys(voices);
    if (!this.stored() || firstVoice === undefined) {
      return undefined;
    }
    const { narratorVoice = '', playbackSpeed = 1, pausedTime } = this.stored()?.get(this.contentId()) ?? {};
    const address = voices[narratorVoice];
    // With voice `a`, speed 1.5 and second 42 stored, the address ends in `#t=42`, where the
    // browser starts playing. If `a` is no longer on offer, the first voice plays without that
    // fragment and `pausedTime` is dropped, but the speed stays 1.5.
    return address
      ? {
          audioUrl: `${address}#t=${pausedTime ?? 0}`,
          settings: { playbackSpeed, narratorVoice, pausedTime },
        }
      : { audioUrl: voices[firstVoice] ?? '', settings: { playbackSpeed, narratorVoice: firstVoice } };
  });

  protected saveAudioSettings(settings: AudioSettings): void {
    // Taken before the asynchronous read, so that the settings go to the content they were made
    // for.
    const contentId = this.contentId();
    // The map is read again before writing, because the whole list is replaced and entries saved
    // for other contents meanwhile would be lost. It is stored as pairs, from which
    // `loadAudioSettings` builds the map again.
    this.loadAudioSettings().subscribe(all =>
      this.storage.setAccountData(this.account, { audioSettings: [...all.set(contentId, settings)] }),
    );
  }

  private loadAudioSettings() {
    return this.storage.getAccountData(this.account).pipe(map(data => new Map(data?.audioSettings)));
  }
}
