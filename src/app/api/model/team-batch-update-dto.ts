export interface TeamBatchUpdateDTO {
  teamIds: number[];
  /** Without it the teams lose their parent. */
  parentTeamId?: number;
}
