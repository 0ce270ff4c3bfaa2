/** A message of a field that shows while its condition holds. */
export interface FormErrorCondition {
  condition: boolean;
  /** Translation key. */
  message: string;
}
