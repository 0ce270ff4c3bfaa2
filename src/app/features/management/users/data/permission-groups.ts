import { groupedPermissions, permissionTranslations } from '@app/core/session/user/grouped-permissions';
import { entries } from '@app/shared/forms/record/merge';

export interface PermissionEntry {
  title: string;
  description: string;
  options?: readonly { predicate: string; title: string }[];
  /** What its box stands for: one right, or those of its options from the narrowest to the widest. */
  predicates: string[];
}

export interface PermissionGroup {
  heading: string;
  entries: PermissionEntry[];
}

/** The catalogue of rights, as far as the server offers them. */
export function permissionGroups(offered: readonly string[]): PermissionGroup[] {
  return groupedPermissions
    .map(({ group, predicates }) => ({
      heading: group,
      entries: predicates
        .filter(predicate => offered.includes(predicate))
        .map(predicate => {
          const texts = permissionTranslations[predicate];
          return { ...texts, predicates: texts.options?.map(option => option.predicate) ?? [predicate] };
        }),
    }))
    .filter(({ entries }) => entries.length);
}

/** The widest right of an entry that the user holds, if any. */
export const heldOf = ({ predicates }: PermissionEntry, held: readonly string[]) =>
  predicates.filter(predicate => held.includes(predicate)).at(-1);

/** The rights once these entries are unticked, or ticked with their first option. */
export function withEntries(
  held: readonly string[],
  entries: PermissionEntry[],
  isTicked: boolean,
): string[] {
  const others = held.filter(predicate => !entries.some(({ predicates }) => predicates.includes(predicate)));
  return isTicked ? [...others, ...entries.flatMap(({ predicates }) => predicates.slice(0, 1))] : others;
}

/** Rights come and go one by one, but of the options behind one box only one is chosen. */
export const mergeRights = entries<string>(
  right =>
    Object.values(permissionTranslations).find(({ options }) =>
      options?.some(({ predicate }) => predicate === right),
    ) ?? right,
);

/** The whole list that replaces the user's rights. Those that have no box stay, or they would go unseen. */
export function predicatesToSave(held: readonly string[], offered: readonly string[]): string[] {
  const shown = permissionGroups(offered).flatMap(({ entries }) =>
    entries.flatMap(entry => entry.predicates),
  );
  return [...new Set([...shown, ...offered])].filter(predicate => held.includes(predicate));
}
