/** The administration of teams, for the management frame. */
export const loadTeamsRoutes = () => import('./teams/teams.routes').then(m => m.teamsRoutes);
