export function isRecord(value: unknown): value is Record<string, unknown> {
  return Object.prototype.toString.call(value) === '[object Object]';
}

/**
 * What the server sent, with every null read as absent. The field itself stays, without a value: merged
 * into an older record, it clears what that had.
 */
export function withoutNulls<Sent>(sent: Sent): Sent {
  if (Array.isArray(sent)) {
    return sent.map(withoutNulls) as Sent;
  }
  if (isRecord(sent)) {
    return Object.fromEntries(
      Object.entries(sent).map(([name, value]) => [name, withoutNulls(value)]),
    ) as Sent;
  }
  return (sent ?? undefined) as Sent;
}
