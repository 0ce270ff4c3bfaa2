/**
 * Names the teams to delete together, by their ids alone.
 */
export interface TeamBatchDeleteDTO {
  teamIds: number[];
}
