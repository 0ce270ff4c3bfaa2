import { ICON_ALIAS_TABLE } from './icon-alias-table.data';
import { DRAWINGS, ICON_SET_TAG, ILLUSTRATIONS } from './icon-set.data';

export interface Icon {
  filename: string;
  /** Where the file is served; its ending tells the interceptors that this is an icon. */
  path: string;
  /** The markup; illustrations have none here, they are fetched when they are first shown. */
  drawing?: string;
}

type Filename = keyof typeof DRAWINGS | (typeof ILLUSTRATIONS)[number];
type Alias = Exclude<(typeof ICON_ALIAS_TABLE)['c'][number]['names'][number], ''>;

type WithoutExtension<File> = File extends `${infer Name}.svg` ? Name : never;

/** Every name that shows an icon: its aliases, and the files with or without their extension. */
export type IconName = Alias | Filename | WithoutExtension<Filename>;

const withoutExtension = (filename: string) => filename.replace('.svg', '');

const icons = new Map(
  [...Object.entries(DRAWINGS), ...ILLUSTRATIONS.map(filename => [filename, undefined] as const)].map(
    ([filename, drawing]): [string, Icon] => [
      withoutExtension(filename),
      { filename, path: `assets/icons/${filename}?${ICON_SET_TAG}`, drawing },
    ],
  ),
);

// Of plain texts: calls on hundreds of tuples of literals would take the type check a second.
const aliases: readonly { value: string; names: readonly string[] }[] = ICON_ALIAS_TABLE.c;
const filenames = new Map(
  aliases.flatMap(({ value, names }) => names.map(name => [name, value] as const)).reverse(),
);

/** Takes an alias, or a file name with or without its extension. */
export function findIcon(name: string): Icon | undefined {
  return icons.get(withoutExtension(filenames.get(name) ?? name));
}
