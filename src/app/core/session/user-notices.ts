import { TextKey } from '@app/core/language/text-key';

/** What the services of the core have to tell the user; the shell shows it. */
export abstract class UserNotices {
  /** The user has to sign in again. Ends when the notice was closed. */
  abstract showUnauthorised(): Promise<void>;
  abstract showReleaseNote(): void;
  /** Shows the text of a key as an error. */
  abstract showError(key: TextKey): void;
  /** One company's server is down, and the client works with another account meanwhile. */
  abstract showOtherCompany(outOfReach: string, current: string): void;
  /** A link signs in as somebody else than before; answers whether the user wants that. */
  abstract confirmOtherAccount(name: string, company: string): Promise<boolean>;
  /** A part of the client could not be loaded; answers whether the user wants to reload the page. */
  abstract offerReload(): Promise<boolean>;
}
