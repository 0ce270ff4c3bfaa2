import { ModuleSidebarDTO } from '@app/api/model/module-sidebar-dto';
import { objectAddress } from '@app/core/util/object-address';

/** The page of a content or, with `goNext`, of the one that follows it in its module. */
export function buildContentUrl(
  contentId: number,
  moduleId?: number,
  nextContentId?: number,
  goNext = false,
): string {
  return moduleId
    ? objectAddress('content', goNext && nextContentId ? nextContentId : contentId, moduleId)
    : `/game/${contentId}`;
}

/** The contents of a module in the order of its outline. */
export function collectContentAppIds({ sections, content }: Partial<ModuleSidebarDTO>): number[] {
  const entries = sections?.length ? sections.flatMap(section => section.content ?? []) : (content ?? []);
  return entries.map(entry => entry.appId);
}

/** None after the last content; the first for a content that the outline doesn't hold. */
export function findNextContentId(
  sidebar: ModuleSidebarDTO | undefined,
  contentId: number,
): number | undefined {
  const ids = collectContentAppIds(sidebar ?? {});
  return ids[ids.indexOf(contentId) + 1];
}
