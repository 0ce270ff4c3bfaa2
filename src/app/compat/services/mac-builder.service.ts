import { Injectable } from '@angular/core';

const HMAC = { name: 'HMAC', hash: 'SHA-256' };

@Injectable({ providedIn: 'root' })
export class MacBuilder {
  /** The authentication code of a message, in the Base64 that may stand in an address. */
  async build(key: string, message: string): Promise<string> {
    const encoder = new TextEncoder();
    const secret = await crypto.subtle.importKey('raw', encoder.encode(key), HMAC, false, ['sign']);
    const code = new Uint8Array(await crypto.subtle.sign(HMAC, secret, encoder.encode(message)));
    return btoa(String.fromCharCode(...code))
      .replaceAll('+', '-')
      .replaceAll('/', '_')
      .replace(/=+$/, '');
  }
}
