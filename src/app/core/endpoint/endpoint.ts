import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { settings } from '../start/settings';
import { TimeService } from './time.service';

/** What a company id may hold: it becomes part of an address, so nothing that changes the rest of it. */
const COMPANY_ID = /^[a-z0-9._-]+$/;

/** Knows the server of every company, and the one that is in use. */
@Injectable({ providedIn: 'root' })
export class Endpoint {
  private readonly time = inject(TimeService);
  private readonly overrides = new Map<string, string>();
  /** Ids that are themselves addresses, typed by the user or stored with an account. */
  private readonly trustedAddresses = new Set<string>();

  private _activeEndpoint: string | undefined = '';
  private savedCompanyId: string | undefined = '';
  private resolutionError: 'ROUTING_FAILED' | undefined;

  get activeEndpoint(): string | undefined {
    return this._activeEndpoint;
  }

  /**
   * The server of a company. "@" and an address name any server: `isTyped` accepts this, and must
   * never be set for an id that came from a link.
   */
  async resolveEndpoint(companyId: string, activate: boolean, isTyped = false): Promise<string> {
    const id = normaliseCompanyId(companyId);
    if (isTyped && id.startsWith('@')) {
      this.trustedAddresses.add(id);
    }
    const server = this.lookUp(id);
    if (activate) {
      this.turnTo(id, server);
    }
    if (!server) {
      console.error('routingFailed');
      throw new Error('endpoint_resolution_failure_DNS');
    }
    if (activate) {
      this.time.reset();
      await firstValueFrom(this.time.update());
    }
    return server;
  }

  /** Makes another company's server the active one as soon as it has answered: until then the page works on. */
  async changeTo(companyId: string, server: string): Promise<void> {
    await firstValueFrom(this.time.update(server));
    this.turnTo(normaliseCompanyId(companyId), server);
  }

  getWebBase(server = this._activeEndpoint): string | undefined {
    return this.get(undefined, undefined, server);
  }

  getRESTEndpoint(server = this._activeEndpoint): string | undefined {
    return this.get('/rest', undefined, server);
  }

  getWSEndpoint(server = this._activeEndpoint): string | undefined {
    return this.get('/ws', 'ws', server);
  }

  get(suffix = '', scheme?: string, server = this._activeEndpoint): string | undefined {
    return server ? `${scheme ? server.replace('http', scheme) : server}${suffix}` : undefined;
  }

  getCompanyId(): string | undefined {
    return this.savedCompanyId;
  }

  getResolutionError(): string | undefined {
    return this.resolutionError;
  }

  /** Sends the next request to this path to another company's server. */
  addOverride(path: string, companyId: string): void {
    this.overrides.set(path, companyId);
  }

  getOverride(): Map<string, string> {
    return new Map(this.overrides);
  }

  removeOverride(path: string): void {
    this.overrides.delete(path);
  }

  clear(): void {
    this._activeEndpoint = undefined;
    this.savedCompanyId = undefined;
    this.time.reset();
  }

  private turnTo(id: string, server: string | undefined): void {
    this._activeEndpoint = server;
    this.savedCompanyId = server && id;
    this.resolutionError = server ? undefined : 'ROUTING_FAILED';
  }

  private lookUp(id: string): string | undefined {
    const isAddress = id.startsWith('@');
    if (isAddress ? !this.trustedAddresses.has(id) : !COMPANY_ID.test(id)) {
      return undefined;
    }
    return applyRules(id, settings.endpointRules);
  }
}

export function normaliseCompanyId(companyId: string): string {
  return companyId.trim().toLowerCase();
}

export function applyRules(id: string, rules: typeof settings.endpointRules): string | undefined {
  for (const [pattern, address] of rules) {
    const [prefix = '', suffix, ...more] = pattern.split('$');
    if (more.length) {
      continue;
    }
    if (suffix === undefined) {
      if (id === pattern && !address.includes('$')) {
        return address;
      }
    } else if (id.length >= prefix.length + suffix.length && id.startsWith(prefix) && id.endsWith(suffix)) {
      return address.replaceAll('$', () => id.slice(prefix.length, id.length - suffix.length));
    }
  }
  return undefined;
}
