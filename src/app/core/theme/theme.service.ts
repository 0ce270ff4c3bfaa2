/*
 * Writes the client's two colours as custom properties on the root element, where style sheets can
 * use them. The configured pair is set first; after that each `set-theme-color` event either sets
 * the company's colour with a derived darker one, or brings the configured pair back.
 */
import { Injectable, inject } from '@angular/core';
import { clientConfig } from '../start/client-config';
import { EventBusService } from '../events/event-bus.service';
import { Rgb, parseColour, shade, toHex } from './colour';

/** Colours the client: as configured at first, then as the signed-in user's company wishes. */
@Injectable({ providedIn: 'root' })
export class ThemeService {
  private readonly bus = inject(EventBusService);
  private readonly config = inject(clientConfig);

  /** Called once, at the start. */
  init(): void {
    // Comes before any event, so that the client has its colours before anybody has signed in.
    this.applyConfiguredColours();
    this.bus.on('set-theme-color').subscribe(({ payload: { baseColor } }) => {
      const rgb = parseColour(baseColor);
      if (baseColor && rgb) {
        // Ten percentage points less lightness: #ff0000 gives #cc0000.
        const darker = shade(rgb, -10);
        setColour('--base-color', baseColor, rgb);
        setColour('--base-color-darker', toHex(darker), darker);
      } else {
        // Reached for `null` and for a text that isn't a colour, so the last company's colour
        // doesn't linger.
        this.applyConfiguredColours();
      }
    });
  }

  private applyConfiguredColours(): void {
    const { brandDefaultColor, brandDarkColor } = this.config;
    setColour('--base-color', brandDefaultColor, parseColour(brandDefaultColor));
    setColour('--base-color-darker', brandDarkColor, parseColour(brandDarkColor));
  }
}

/** Without a colour the style sheet's own shows. */
function setColour(name: string, text: string | undefined, rgb: Rgb | undefined): void {
  const { style } = document.documentElement;
  // `null` removes the property. A text that can't be read as a colour is dropped too, so both
  // properties are set or removed together.
  style.setProperty(name, (rgb && text) ?? null);
  // Bare channels such as "255,0,0".
  style.setProperty(`${name}-rgb`, rgb?.join(',') ?? null);
}
