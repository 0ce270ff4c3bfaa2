import { Operation, OperationRequest, OperationTable } from './operation';

type Intersection<Union> = (Union extends unknown ? (one: Union) => void : never) extends (
  all: infer All,
) => void
  ? All
  : never;

type PlacesOf<Request> = Request extends unknown ? Request[keyof Request] : never;

/** One record of all values, in which those that may be undefined may be left out. */
type Flatten<Values> = {
  [Name in keyof Values as undefined extends Values[Name] ? never : Name]: Values[Name];
} & { [Name in keyof Values as undefined extends Values[Name] ? Name : never]?: Values[Name] };

/** An operation's arguments by the names under which its table sends them. */
export type NamedArguments<O> =
  O extends Operation<infer _Args, unknown, infer Request> ? Flatten<Intersection<PlacesOf<Request>>> : never;

/**
 * The methods of a client once more, each taking one record in place of its list of arguments.
 * The names of parameters don't survive the build, so each table is asked where it puts which argument.
 */
export function namedMethods(
  operations: OperationTable,
  client: object,
  trailingArguments: (operation: OperationTable[string]) => unknown[] = () => [],
): unknown {
  const methods = client as Record<string, (...args: unknown[]) => unknown>;
  return Object.fromEntries(
    Object.entries(operations).map(([name, operation]) => [
      name,
      (values: Record<string, unknown>) =>
        methods[name]?.(...namesOf(operation).map(key => values[key]), ...trailingArguments(operation)),
    ]),
  );
}

function namesOf({ request, arity }: OperationTable[string]): string[] {
  const places: OperationRequest = request(...Array.from({ length: arity }, (_, index) => index));
  const names: string[] = [];
  for (const values of Object.values(places) as Record<string, number>[]) {
    for (const [name, index] of Object.entries(values)) {
      names[index] = name;
    }
  }
  return names;
}
