/*
 * Embeds a Vimeo video in a frame and reports when it is ready, is played or can't be shown. The
 * address parsed from `vimeoUrl` gives the frame its source, and each load of the frame leads
 * through `connect` to `listen`, which attaches the Vimeo library to it. The library arrives on
 * demand, so the component may be gone before an await returns; the code checks for that after
 * each one that it acts on.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { VimeoService } from '@app/shared/media/vimeo.service';
import type Player from '@vimeo/player';

@Component({
  selector: 'trelva-vimeo-player',
  imports: [TranslatePipe],
  template: `
    @if (address(); as address) {
      <iframe
        #frame
        allowfullscreen
        [title]="'video' | translate"
        [src]="address"
        (load)="connect(frame)"
      ></iframe>
    }
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
      border: 0;
      border-radius: 8px;
      background: var(--mat-sys-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VimeoPlayerComponent {
  private readonly vimeo = inject(VimeoService);
  private readonly destroyRef = inject(DestroyRef);

  readonly vimeoUrl = input.required<string>();

  readonly ready = output();
  readonly played = output();
  /** The video was removed, or may not be shown here. */
  readonly failed = output();

  protected readonly address = computed(() => this.vimeo.parseUrl(this.vimeoUrl()));
  /**
   * Unset until the library has loaded, hence the `?.` on destruction.
   */
  private player?: Player;

  constructor() {
    this.destroyRef.onDestroy(() => this.player?.off('play'));
  }

  protected async connect(frame: HTMLIFrameElement): Promise<void> {
    // A frame reports a first, empty page before it has its address.
    if (!frame.src) {
      return;
    }
    // Both handlers go to one `then`, so a failed import and a player that rejects alike end in
    // `failed`, and the promise resolves to the output to use.
    const outcome = await this.listen(frame).then(
      () => this.ready,
      () => this.failed,
    );
    // Angular throws when an output of a destroyed component emits.
    if (!this.destroyRef.destroyed) {
      outcome.emit();
    }
  }

  private async listen(frame: HTMLIFrameElement): Promise<void> {
    // The import at the top is for the type only and vanishes at build time; this one fetches the
    // library.
    const { default: VimeoPlayer } = await import('@vimeo/player');
    if (!this.destroyRef.destroyed) {
      this.player = new VimeoPlayer(frame);
      // The same frame gives the same player, with the listener of its last load.
      this.player.off('play');
      // Attached before the wait below, so a play that starts early is reported too, perhaps ahead
      // of `ready`.
      this.player.on('play', () => this.played.emit());
      await this.player.ready();
    }
  }
}
