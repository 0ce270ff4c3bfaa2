import { enumOf } from './enum-of';

export const LotResponseResultDTO = {
  PlayStatusEnum: enumOf('START', 'CONTINUE', 'REPEAT', 'DONE'),
  PlaySuccessEnum: enumOf('PASSED', 'FAILED', 'FINISHED'),
};
