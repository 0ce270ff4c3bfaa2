/*
 * Shows the audio, video and YouTube players with generated or deliberately unusable sources. One
 * tone and one picture are shared by the players that need them, so the page requires no real
 * media files.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { VideoComponent } from '@app/shared/media/video.component';
import { YoutubePlayerComponent } from '@app/shared/media/youtube-player/youtube-player.component';
import { PICTURE, sampleTone } from '../samples';
import { StateComponent } from '../state.component';

/**
 * The addresses starting with "/no-such" show how a player behaves when its file cannot be loaded.
 * The YouTube link names a playlist and carries no video identifier. Ann and Ben point to the same
 * tone, so switching voices exercises the control without changing the sound.
 */
@Component({
  selector: 'trelva-players-showcase',
  imports: [AudioPlayerComponent, StateComponent, VideoComponent, YoutubePlayerComponent],
  template: `
    <trelva-state name="audio">
      <trelva-audio-player [audioUrl]="tone" />
      <trelva-audio-player showTime [audioUrl]="tone" />
      <trelva-audio-player audioUrl="/no-such-audio.mp3" />
      <trelva-audio-player
        enableTimeSkip
        showTime
        [audioSettings]="{ playbackSpeed: 1.25, narratorVoice: 'Ann' }"
        [audioUrl]="tone"
        [narratorVoices]="{ Ann: tone, Ben: tone }"
      />
    </trelva-state>
    <trelva-state name="video">
      <trelva-video url="/no-such-video.mp4" [poster]="picture" />
      <trelva-video isNewsMedia url="/no-such-video.mp4" [allowDownload]="false" [poster]="picture" />
    </trelva-state>
    <trelva-state name="a link that is no video">
      <trelva-youtube-player youtubeUrl="https://www.youtube.com/playlist?list=1" />
    </trelva-state>
  `,
  styles: `
    trelva-audio-player,
    trelva-video,
    trelva-youtube-player {
      flex: 1 1 320px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PlayersShowcase {
  protected readonly picture = PICTURE;
  /**
   * Created once per page, so the audio players receive the same address.
   */
  protected readonly tone = sampleTone(75);
}
