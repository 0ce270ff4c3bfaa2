import { EnumValue, enumOf } from './enum-of';

/** Learning material of the Taskbase platform. */
export interface TaskbaseContentDTO {
  id: string;
  title: string;
  type: EnumValue<typeof TaskbaseContentDTO.TypeEnum>;
  status: string;
}

export const TaskbaseContentDTO = {
  TypeEnum: enumOf('SESSION', 'TASK'),
};
