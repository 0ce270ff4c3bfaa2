import { TextKey } from '@app/core/language/text-key';

/** The text for a password change that the server refused with this HTTP status. */
export function passwordErrorKey(status: number | undefined): TextKey {
  switch (status) {
    case 403:
      return 'wrong_password';
    case 400:
      return 'bad_new_password';
    default:
      return 'server_error';
  }
}
