/** The server's verdict on a new password. */
export interface PasswordStrengthStatus {
  /** The server's word in lower case, which is also the key of its text. */
  message: string;
  isValid: boolean;
}

const VALID_WORDS = ['WEAK', 'FAIR', 'STRONG'];

export function toPasswordStrengthStatus(word: string): PasswordStrengthStatus {
  return { message: word.toLowerCase(), isValid: VALID_WORDS.includes(word) };
}
