/** A closed set of wire texts in which every member is named like its value. */
/* @__NO_SIDE_EFFECTS__ */
export function enumOf<const Member extends string>(...members: Member[]) {
  return Object.fromEntries(members.map(member => [member, member])) as { readonly [M in Member]: M };
}

/** The wire texts of an enum: `EnumValue<typeof UserProfileDTO.RoleEnum>`. */
export type EnumValue<Enum> = Enum[keyof Enum];
