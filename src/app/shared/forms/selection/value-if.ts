/** The value when the condition holds; leaves out optional request parameters. */
export function valueIf<Value>(condition: boolean, value: Value): Value | undefined {
  return condition ? value : undefined;
}
