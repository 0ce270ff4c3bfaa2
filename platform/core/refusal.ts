/** An answer other than success, thrown from anywhere below a request. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: Record<string, unknown> = {},
  ) {
    super(`${status} ${JSON.stringify(body)}`);
  }
}

export function refuse(status: number, body?: Record<string, unknown>): never {
  throw new Refusal(status, body);
}
