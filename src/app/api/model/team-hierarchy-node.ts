/*
 * Nests teams to any depth: a node holds its own profile and its child nodes, and a leaf has an
 * empty list.
 */
import { TeamProfileDTO } from './team-profile-dto';

export interface TeamHierarchyNode {
  teamProfile: TeamProfileDTO;
  childTeams: TeamHierarchyNode[];
}
