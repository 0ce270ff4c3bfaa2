import { TeamHierarchyNode } from '@app/api/model/team-hierarchy-node';
import { HierarchyPointNode, hierarchy, tree } from 'd3-hierarchy';

/** Between neighbours, and between levels. */
const SPACING = { x: 140, y: 110 };

export type TreeNode = HierarchyPointNode<TeamHierarchyNode>;

export interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** All teams in their places, with the company as the root at (0, 0). */
export class TreeLayout {
  readonly root: TreeNode;
  /** Level by level, each from left to right. */
  private readonly nodes: TreeNode[];

  constructor(root: TeamHierarchyNode) {
    this.root = tree<TeamHierarchyNode>().nodeSize([SPACING.x, SPACING.y])(
      hierarchy(root, node => node.childTeams),
    );
    this.nodes = this.root.descendants();
  }

  /** Never the root, whose id is the company's and may be a team's too. */
  find(teamId: number | undefined): TreeNode | undefined {
    return this.nodes.find(node => node.parent && node.data.teamProfile.teamId === teamId);
  }

  /** The next node of the same level, to the left (-1) or to the right (1). */
  beside(node: TreeNode, step: -1 | 1): TreeNode | undefined {
    const next = this.nodes[this.nodes.indexOf(node) + step];
    return next?.depth === node.depth ? next : undefined;
  }

  within({ left, top, right, bottom }: Area): TreeNode[] {
    return this.nodes.filter(({ x, y }) => x >= left && x <= right && y >= top && y <= bottom);
  }

  /** One path for the lines in an area: from each parent down to a bar, and from the bar to each child. */
  edgesWithin({ left, top, right, bottom }: Area): string {
    const isInside = (x: number) => x >= left && x <= right;
    const half = SPACING.y / 2;
    return this.nodes
      .flatMap(({ x, y, children }) => {
        if (!children || y > bottom || y + SPACING.y < top) {
          return [];
        }
        const from = Math.max(left, children[0]?.x ?? x);
        const to = Math.min(right, children.at(-1)?.x ?? x);
        return [
          isInside(x) ? `M${x},${y}v${half}` : '',
          from < to ? `M${from},${y + half}H${to}` : '',
          ...children.filter(child => isInside(child.x)).map(child => `M${child.x},${y + half}v${half}`),
        ];
      })
      .join('');
  }
}
