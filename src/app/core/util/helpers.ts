/** A profile without the lists that make it heavy. */
export function stripUserTeams<Profile extends object>(profile: Profile): Omit<Profile, 'teams' | 'teamIds'> {
  const {
    teams: _teams,
    teamIds: _teamIds,
    ...rest
  } = profile as Profile & {
    teams?: unknown;
    teamIds?: unknown;
  };
  return rest as Omit<Profile, 'teams' | 'teamIds'>;
}

/** Half as long again at most, so that clients which lost the server together don't return together. */
export function spread(milliseconds: number): number {
  return milliseconds * (1 + Math.random() / 2);
}

/** Appends parameters to an address that may have some already; those without a value are left out. */
export function buildUrl(address: string, parameters: Record<string, unknown> = {}): string {
  const query = Object.entries(parameters)
    .filter(([, value]) => value != null)
    .map(([key, value]) => `${key}=${encodeStrictly(String(value))}`)
    .join('&');
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address;
}

/** Also the characters that the standard function leaves as they are. */
function encodeStrictly(text: string): string {
  const code = (character: string) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`;
  return encodeURIComponent(text).replace(/[!'()*]/g, code);
}
