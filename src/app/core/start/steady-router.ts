import { Injectable, untracked } from '@angular/core';
import { NavigationBehaviorOptions, Router, UrlTree } from '@angular/router';

/** A second click on the way to a page doesn't begin that way anew, which on a slow line would never end. */
@Injectable()
export class SteadyRouter extends Router {
  #running?: { target: string; arrival: Promise<boolean> };

  override navigateByUrl(url: string | UrlTree, extras?: NavigationBehaviorOptions): Promise<boolean> {
    const address = this.serializeUrl(typeof url === 'string' ? this.parseUrl(url) : url);
    const target = JSON.stringify([address, extras?.state, extras?.onSameUrlNavigation]);
    if (this.#running?.target === target && untracked(this.currentNavigation)?.trigger === 'imperative') {
      return this.#running.arrival;
    }
    const arrival = super.navigateByUrl(url, extras);
    const running = (this.#running = { target, arrival });
    const end = () => this.#running === running && (this.#running = undefined);
    void arrival.then(end, end);
    return arrival;
  }
}
