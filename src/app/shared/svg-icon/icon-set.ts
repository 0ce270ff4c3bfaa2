import aliasTable from './icon-alias-table.json';
import { DRAWINGS, ICON_SET_TAG, ILLUSTRATIONS } from './icon-set.data';

export interface Icon {
  filename: string;
  /** Where the file is served; its ending tells the interceptors that this is an icon. */
  path: string;
  /** The markup; illustrations have none here, they are fetched when they are first shown. */
  drawing?: string;
}

interface IconAliasTable {
  c: readonly { value: string; names: readonly string[] }[];
}

/** Which file stands for a meaning. An alias that stands in several entries belongs to the first. */
export const ICON_ALIAS_TABLE: IconAliasTable = aliasTable;

const withoutExtension = (filename: string) => filename.replace('.svg', '');

const icons = new Map(
  [...Object.keys(DRAWINGS), ...ILLUSTRATIONS].map((filename): [string, Icon] => [
    withoutExtension(filename),
    { filename, path: `assets/icons/${filename}?${ICON_SET_TAG}`, drawing: DRAWINGS[filename] },
  ]),
);

const filenames = new Map(
  ICON_ALIAS_TABLE.c.flatMap(({ value, names }) => names.map(name => [name, value] as const)).reverse(),
);

/** Takes an alias, or a file name with or without its extension. */
export function findIcon(name: string): Icon | undefined {
  return icons.get(withoutExtension(filenames.get(name) ?? name));
}
