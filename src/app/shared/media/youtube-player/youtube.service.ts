import { Injectable } from '@angular/core';
import { settings } from '@app/core/start/settings';

const { domain, privateDomain, shortDomain, api } = settings.videoPlatforms.youtube;
const ID = /^[\w-]{11}/;
/** A web address in a text or in HTML, without the punctuation or markup around it. */
const ADDRESS = /https?:\/\/[^\s<>"]*[^\s.;,(){}<>"”’]/gi;

interface YouTubeApi {
  Player: new (
    element: HTMLElement | string,
    options: { videoId: string; events: { onStateChange: (event: { data: number }) => void } },
  ) => unknown;
}

type PageWithYouTube = typeof window & { YT?: YouTubeApi; onYouTubeIframeAPIReady?: () => void };

/** Recognises links to YouTube videos and loads YouTube's player once for the page. */
@Injectable({ providedIn: 'root' })
export class YouTubeService {
  private readonly ready: Promise<void>;
  private loading?: Promise<void>;

  // Passed around as a plain function, so it needs no object.
  readonly validURL = (text: string): boolean => this.parseVid(text) !== undefined;

  constructor() {
    this.ready = new Promise(resolve => {
      (window as PageWithYouTube).onYouTubeIframeAPIReady = resolve;
    });
  }

  /** The id of the video that a link leads to; none when it leads anywhere else. */
  readonly parseVid = (text: string): string | undefined => {
    const url = URL.canParse(text) ? new URL(text) : undefined;
    if (!url || !/^https?:$/.test(url.protocol)) {
      return undefined;
    }
    const host = url.hostname.replace(/^(www|m)\./, '');
    const parts = url.pathname.split('/').slice(1);
    if (host === shortDomain) {
      return ID.exec(parts[0] ?? '')?.[0];
    }
    if (host !== domain && host !== privateDomain) {
      return undefined;
    }
    const [kind = '', afterKind] = parts;
    const inPath = /^(v|e|embed)$/.test(kind) ? afterKind : parts.length > 2 ? parts.at(-1) : undefined;
    const id = url.searchParams.get('v') ?? inPath;
    return ID.exec(id ?? '')?.[0];
  };

  collectURLs(text: string): string[] {
    return (text.replaceAll('&amp;', '&').match(ADDRESS) ?? []).filter(
      address => !address.includes('/channel/') && this.validURL(address),
    );
  }

  /** The videos that a text links to, each once. */
  collectIds(text: string): string[] {
    const ids = this.collectURLs(text)
      .filter(address => !/\/playlist|\/channels/.test(address))
      .map(address => this.parseVid(address));
    return [...new Set(ids.filter(id => id !== undefined))];
  }

  /** Fails when YouTube is out of reach; the next player tries again. */
  loadPlayerApi(): Promise<void> {
    this.loading ??= new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = api;
      script.onerror = () => {
        script.remove();
        this.loading = undefined;
        reject(new Error('YouTube is out of reach.'));
      };
      document.body.append(script);
      void this.ready.then(resolve);
    });
    return this.loading;
  }

  createPlayer(
    element: HTMLElement | string,
    videoId: string,
    onStateChange: (event: { data: number }) => void,
  ): unknown {
    const youtube = (window as PageWithYouTube).YT;
    return youtube && new youtube.Player(element, { videoId, events: { onStateChange } });
  }
}
