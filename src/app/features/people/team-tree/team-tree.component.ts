import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { MatMenuModule, MatMenuTrigger } from '@angular/material/menu';
import { RouterLink } from '@angular/router';
import { TeamHierarchyNode } from '@app/api/model/team-hierarchy-node';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamsHierarchyActionsComponent } from './teams-hierarchy-actions.component';
import { TreeLayout, TreeNode } from './tree-layout';
import { TreeView } from './tree-view';

/** How long the way to the team of a profile takes: long enough to see where in the company it is. */
const FOCUS_MS = 2000;

/**
 * All teams as a tree that can be moved, zoomed and walked with the arrow keys. Only what is in or near
 * view is drawn, so that it is as fast with thousands of teams as with ten.
 */
@Component({
  selector: 'trelva-team-tree',
  imports: [
    AvatarComponent,
    MatMenuModule,
    RouterLink,
    SvgIconComponent,
    TeamsHierarchyActionsComponent,
    TranslatePipe,
  ],
  templateUrl: './team-tree.component.html',
  styleUrl: './team-tree.component.scss',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamTreeComponent {
  readonly root = input.required<TeamHierarchyNode>();
  readonly teamIdInFocus = input<number>();
  /** In a team's profile: that team stays marked and in the middle, and no team can be edited. */
  readonly noManagement = input(false, { transform: booleanAttribute });

  private readonly surface = viewChild.required<ElementRef<HTMLElement>>('surface');
  private readonly menuTrigger = viewChild.required(MatMenuTrigger);
  private readonly injector = inject(Injector);

  protected readonly view = new TreeView(() => this.menuTrigger().closeMenu());
  private readonly layout = computed(() => new TreeLayout(this.root()));
  private readonly focused = computed(() => this.layout().find(this.teamIdInFocus()));
  protected readonly marked = linkedSignal(() => this.focused());
  /** Where the keyboard is, and whose menu opens. */
  protected readonly active = linkedSignal(() => this.focused() ?? this.layout().root);

  protected readonly edges = computed(() => this.layout().edgesWithin(this.view.drawnArea()));
  protected readonly nodes = computed(() => {
    const nodes = this.layout().within(this.view.drawnArea());
    // Screen readers are told of the active one, wherever it is.
    return nodes.includes(this.active()) ? nodes : [...nodes, this.active()];
  });
  protected readonly menuPlace = signal({ left: 0, top: 0 });

  constructor() {
    afterNextRender(() => this.view.attach(this.surface().nativeElement));
    afterRenderEffect(() => {
      const node = this.focused();
      if (node) {
        untracked(() => (this.noManagement() ? this.view.centre(node, FOCUS_MS) : this.view.reveal(node)));
      }
    });
  }

  protected idOf({ parent, data }: TreeNode): string {
    return parent ? `hierarchy-team-${data.teamProfile.teamId}` : 'hierarchy-root';
  }

  protected placeAmongSiblings(node: TreeNode): number {
    return (node.parent?.children?.indexOf(node) ?? 0) + 1;
  }

  protected onZoom(zoomIn: boolean): void {
    const [larger, smaller] = this.noManagement() ? [2 ** 0.4, 2 ** -0.4] : [1.2, 0.8];
    this.view.scaleBy(zoomIn ? larger : smaller);
  }

  protected onReset(): void {
    const node = this.focused();
    if (node && this.noManagement()) {
      this.view.centre(node, FOCUS_MS, 1);
    } else {
      this.view.reset();
    }
  }

  protected openTeamMenu(node: TreeNode): void {
    if (!node.parent) {
      return;
    }
    const [left, top] = this.view.placement().apply([node.x - 60, node.y + 18]);
    this.menuPlace.set({ left: Math.max(left, 0), top: Math.max(top, 0) });
    this.active.set(node);
    if (!this.noManagement()) {
      this.marked.set(undefined);
    }
    afterNextRender(() => this.menuTrigger().openMenu(), { injector: this.injector });
  }

  protected walk(event: KeyboardEvent): void {
    const node = this.active();
    const layout = this.layout();
    const openMenu = () => {
      // The menu opens at the team, which may have been dragged out of view or still be on its way in.
      this.view.reveal(node);
      this.view.arrive();
      this.openTeamMenu(node);
    };
    const keys: Record<string, () => void> = {
      ArrowUp: () => this.goTo(node.parent),
      ArrowDown: () => this.goTo(node.children?.[0]),
      ArrowLeft: () => this.goTo(layout.beside(node, -1)),
      ArrowRight: () => this.goTo(layout.beside(node, 1)),
      Home: () => this.goTo(layout.root),
      Enter: openMenu,
      ' ': openMenu,
    };
    const run = keys[event.key];
    // With a modifier the keys are the browser's.
    if (run && !event.altKey && !event.ctrlKey && !event.metaKey) {
      event.preventDefault();
      run();
    }
  }

  private goTo(node: TreeNode | null | undefined): void {
    if (node) {
      this.active.set(node);
      this.view.reveal(node);
    }
  }
}
