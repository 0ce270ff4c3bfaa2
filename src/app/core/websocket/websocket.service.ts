import { Injectable } from '@angular/core';
import { MessageDTO } from '@app/api/model/message-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';

/** Names an account's socket. */
export const socketKey = (companyId: string, username: string) => `${companyId}___${username}`;

@Injectable({ providedIn: 'root' })
export class WebsocketService {
  /** Opens the account's socket at the server `endpoint`; an earlier one of the same key is closed. */
  connect(_key: string, _endpoint: string, _accessToken: string, _user: UserProfileDTO): void {
    throw new Error('Not connected yet');
  }

  /** Whether the message was handed to the account's socket; nothing is queued or sent again. */
  send(_message: MessageDTO, _companyId: string, _username: string): boolean {
    return false;
  }
}
