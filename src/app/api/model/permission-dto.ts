import { EnumValue, enumOf } from './enum-of';

/** One right of one subject on one object. */
export interface PermissionDTO {
  subjectType?: EnumValue<typeof PermissionDTO.SubjectTypeEnum>;
  targetType?: EnumValue<typeof PermissionDTO.TargetTypeEnum>;
  /** Verb, colon and object, like "manage:users". */
  predicate?: string;
}

export const PermissionDTO = {
  SubjectTypeEnum: enumOf('enterprise', 'user', 'team', 'channel'),
  TargetTypeEnum: enumOf('enterprise', 'media', 'channel', 'app'),
};
