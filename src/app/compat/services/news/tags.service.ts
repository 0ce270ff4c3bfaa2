import { Injectable, inject } from '@angular/core';
import { EventBusService } from '@app/core/events/event-bus.service';
import { escapeHtml } from '@app/core/util/escape-html';
import { TagsConfig } from '../../constants';
import { Rest } from '../rest.service';

@Injectable({ providedIn: 'root' })
export class TagsService {
  private readonly rest = inject(Rest);

  /** The tag that filters the feed; empty for none. */
  filterTag = '';

  constructor() {
    inject(EventBusService)
      .on('logout')
      .subscribe(() => (this.filterTag = ''));
  }

  /** Choosing a tag a second time ends the filter. */
  setFilterTag(tag: string): void {
    this.filterTag = tag === this.filterTag ? '' : tag;
  }

  readonly getTags = async (prefix: string) => (await this.rest.getTags(prefix)).map(escapeHtml);
  readonly getNgTags = async (prefix: string) => this.toNgTags(await this.getTags(prefix));
  readonly toNgTags = (tags?: string[] | null) => (tags ?? []).map(text => ({ text }));
  readonly toArray = (records: Record<string, string>[]) => records.map(record => Object.values(record)[0]);
  readonly maxTagsReached = (tags: unknown[]) => tags.length >= TagsConfig.maxTags;

  /** The tags that have wrapped below the list's first line. */
  findHiddenTags(list?: HTMLElement | null): string[] {
    const items = Array.from(list?.querySelectorAll('li') ?? []);
    const firstLine = Math.min(...items.map(item => item.offsetTop));
    return items.filter(item => item.offsetTop > firstLine).map(item => item.textContent.trim());
  }
}
