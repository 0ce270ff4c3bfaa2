import { ObservableInput, firstValueFrom, from } from 'rxjs';
import { isOutOfReach } from '../session/token-refresh.service';

/** Creates the record of one form. Look for it before it is sent again: perhaps only the answer was lost. */
export class Creation<Sent, Answer, Stored = Answer> {
  /** What nobody has answered. */
  private sent?: Sent;
  private found?: Stored;

  constructor(
    private readonly send: (record: Sent) => ObservableInput<Answer>,
    private readonly find: (sent: Sent) => Promise<Stored | undefined>,
  ) {}

  async create(record: Sent): Promise<Answer> {
    try {
      return await firstValueFrom(from(this.send(record)));
    } catch (error) {
      if (isOutOfReach(error)) {
        this.sent = record;
      }
      throw error;
    }
  }

  /** Once found it stays the one: a change of its title may have arrived without an answer, too. */
  async findSent(): Promise<Stored | undefined> {
    this.found ??= this.sent && (await this.find(this.sent));
    return this.found;
  }
}
