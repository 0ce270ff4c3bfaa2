import { Injectable, inject } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { settings } from '@app/core/start/settings';

const { domain, player } = settings.videoPlatforms.vimeo;
const PATH = /^\/(?:channels\/(?:\w+\/)?|groups\/[^/]+\/videos\/|video\/)?(\d+)/;

/** Recognises links to Vimeo videos and turns them into the address of Vimeo's player. */
@Injectable({ providedIn: 'root' })
export class VimeoService {
  private readonly sanitizer = inject(DomSanitizer);

  // Passed around as a plain function, so it needs no object.
  readonly validURL = (text: string): boolean => videoId(text) !== undefined;

  /** The player's address for a frame; none for a link that leads to no video. */
  parseUrl(text: string): SafeResourceUrl | undefined {
    const id = videoId(text);
    return id && this.sanitizer.bypassSecurityTrustResourceUrl(`${player}/video/${id}`);
  }
}

function videoId(text: string): string | undefined {
  const url = URL.canParse(text) ? new URL(text) : undefined;
  const isVimeo =
    !!url && /^https?:$/.test(url.protocol) && url.hostname.replace(/^(www|player)\./, '') === domain;
  return isVimeo ? PATH.exec(url.pathname)?.[1] : undefined;
}
