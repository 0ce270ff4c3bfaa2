import { DOCUMENT, DestroyRef, EnvironmentInjector, inject } from '@angular/core';
import { appendToPage } from '@app/shared/layout/append-to-page';
import type { GallerySlide } from './media-gallery.component';

const standIns = new WeakMap<Element, () => GallerySlide[]>();

/** For a list that draws only a part of its links: an element with `data-gallery` takes the others' place. */
export function standInForGalleryLinks(element: Element, slides: () => GallerySlide[]): void {
  standIns.set(element, slides);
}

function slidesOf(element: Element): GallerySlide[] {
  if (!(element instanceof HTMLAnchorElement)) {
    return standIns.get(element)?.() ?? [];
  }
  const { href, type, textContent, firstElementChild } = element;
  const title = firstElementChild?.getAttribute('alt') || textContent.trim();
  return [{ url: href, isPicture: !/^(video|audio)\//.test(type), title }];
}

/**
 * A link with the attribute `data-gallery` shows its picture or video over the page, as one of a series
 * with all links whose attribute has the same value. Called once, by the root component.
 */
export function openGalleryLinks(): void {
  const document = inject(DOCUMENT);
  const injector = inject(EnvironmentInjector);
  let latest: MouseEvent | undefined;

  const open = async (event: MouseEvent) => {
    const link = (event.target as Element).closest?.<HTMLAnchorElement>('a[data-gallery]');
    const isForNewTab = event.ctrlKey || event.metaKey || event.shiftKey || event.button !== 0;
    if (!link || isForNewTab || event.defaultPrevented) {
      return;
    }
    event.preventDefault();
    latest = event;
    const series = [...document.querySelectorAll<HTMLElement>('[data-gallery]')].filter(
      ({ dataset }) => dataset['gallery'] === link.dataset['gallery'],
    );
    const slides = series.flatMap(slidesOf);
    const start = series.slice(0, series.indexOf(link)).flatMap(slidesOf).length;
    const address = document.location.href;
    const { MediaGalleryComponent } = await import('./media-gallery.component');
    // While the code was on its way, there may have been another click, or another page.
    if (latest === event && document.location.href === address) {
      appendToPage(injector, MediaGalleryComponent, { slides, start });
    }
  };

  const listener = (event: MouseEvent) => void open(event);
  document.addEventListener('click', listener);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('click', listener));
}
