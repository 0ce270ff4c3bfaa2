/*
 * Draws the icon set as a labelled gallery, grouped by the size in each alias, followed by the
 * illustrations and the drawings no alias leads to. The groups are worked out from the icon
 * tables, so new icons appear without a change here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ICON_ALIAS_TABLE } from '@app/shared/media/svg-icon/icon-alias-table.data';
import { DRAWINGS, ILLUSTRATIONS } from '@app/shared/media/svg-icon/icon-set.data';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { StateComponent } from '../state.component';

/**
 * The same alias can stand in several rows, so the set keeps one of each. The template tracks
 * icons by name and needs them unique within a group.
 */
const aliases = [...new Set(ICON_ALIAS_TABLE.c.flatMap(({ names }) => names))]
  .filter(name => name !== '')
  .sort();

@Component({
  selector: 'trelva-icons-showcase',
  imports: [StateComponent, SvgIconComponent],
  template: `
    @for (group of groups; track group.name) {
      <trelva-state [name]="group.name">
        @for (icon of group.icons; track icon) {
          <figure>
            <trelva-svg-icon [icon]="icon" [iconClass]="group.class" />
            <figcaption>{{ icon }}</figcaption>
          </figure>
        }
      </trelva-state>
    }
    <trelva-state name="filled">
      <trelva-svg-icon icon="bookmark--medium" isColorFill />
      <trelva-svg-icon icon="rating-star--small" isColorFill />
    </trelva-state>
  `,
  styles: `
    figure {
      width: 96px;
      margin: 0;
      text-align: center;
    }

    figcaption {
      overflow-wrap: anywhere;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class IconsShowcase {
  /**
   * The hyphen in the suffix keeps the sizes apart: an alias ending in "-xsmall" does not end in
   * "-small". An alias with none of the four endings appears in no size group. In the last group,
   * a drawing that no table row refers to is kept, because every row then passes the first test.
   */
  protected readonly groups: { name: string; class?: string; icons: IconName[] }[] = [
    ...['medium', 'small', 'xsmall', 'large'].map(size => ({
      name: size,
      icons: aliases.filter(alias => alias.endsWith(`-${size}`)),
    })),
    { name: 'illustrations', class: 'svg-icon--largest', icons: [...ILLUSTRATIONS] },
    {
      name: 'without an alias',
      icons: (Object.keys(DRAWINGS) as IconName[]).filter(file =>
        ICON_ALIAS_TABLE.c.every(
          ({ value, names }) => value !== file || (names as readonly string[])[0] === '',
        ),
      ),
    },
  ];
}
