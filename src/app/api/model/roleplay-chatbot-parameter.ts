import { EnumValue, enumOf } from './enum-of';

/** A placeholder of a roleplay chatbot's texts. */
export interface RoleplayChatbotParameterDTO {
  name: string;
  description?: string;
  inputType: EnumValue<typeof RoleplayChatbotParameter.InputTypeEnum>;
  responseMode?: EnumValue<typeof RoleplayChatbotParameter.ResponseModeEnum>;
  replacementStage?: EnumValue<typeof RoleplayChatbotParameter.ReplacementStageEnum>;
  /** The values to choose from; learners see only their names. */
  options: { name: string; value?: string }[];
}

export const RoleplayChatbotParameter = {
  InputTypeEnum: enumOf('FREE_TEXT', 'ENUMERATION'),
  ResponseModeEnum: enumOf('USER', 'SYSTEM'),
  ReplacementStageEnum: enumOf('PROMPT', 'COMPLETION'),
};
