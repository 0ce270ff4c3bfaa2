/** What browser notifications and changed terms ask the user; the shell shows it. */
export abstract class NotificationPrompts {
  /** Explains notifications and offers to allow them; answers whether the user wants to. */
  abstract offerNotifications(): Promise<boolean>;
  /** Asks before the page loads anew for another account, if that would lose something. */
  abstract mayReload(): Promise<boolean>;
  /** Shows the company's changed terms of use; answers whether the user accepted them. */
  abstract confirmChangedTerms(): Promise<boolean>;
}
