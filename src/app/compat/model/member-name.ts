/** The member of an enum that has this wire value: "ROLE_SCIM" is `SCIM`. Nothing for a value that none has. */
export function memberName<Name extends string>(
  members: Readonly<Record<Name, string>>,
  value: string | undefined,
): Name | undefined {
  return (Object.keys(members) as Name[]).find(name => members[name] === value);
}
