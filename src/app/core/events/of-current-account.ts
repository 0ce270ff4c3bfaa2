import { inject } from '@angular/core';
import { MonoTypeOperatorFunction, filter } from 'rxjs';
import { UserService } from '../session/user/user.service';
import { AccountIds } from '../store';
import { ReceivedMessage } from './bus-event';

type Receipt = Pick<ReceivedMessage, 'receivedForUser'>;

/** An event of the bus, or an action of the socket: with the whole message, or with the account's ids. */
type Received = { payload: Receipt } | { message: Receipt } | AccountIds;

/** Drops what a background account has received. Call it where `inject()` works. */
export function ofCurrentAccount<Item extends Received>(): MonoTypeOperatorFunction<Item> {
  const users = inject(UserService);
  return filter(item => users.isCurrentUser(receiverOf(item)));
}

function receiverOf(item: Received): AccountIds {
  if ('payload' in item) {
    return item.payload.receivedForUser;
  }
  return 'message' in item ? item.message.receivedForUser : item;
}
