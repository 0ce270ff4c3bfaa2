/** Whom a post is shared with: the whole company, one team or several. */
export interface SharedTarget {
  enterprise?: { enterpriseId: number; name: string };
  team?: { teamId: number; name: string };
  teams?: { teamId: number; name: string }[];
}
