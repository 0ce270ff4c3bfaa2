/*
 * Holds the settings of a REST client and picks the content types for its requests. Both header
 * methods rest on `isJsonMime`, and credentials are looked up by name, either as fixed values or
 * through functions.
 */
import { HttpParameterCodec } from '@angular/common/http';

export interface ConfigurationParameters {
  apiKeys?: Record<string, string>;
  username?: string;
  password?: string;
  accessToken?: string | (() => string);
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  credentials?: Record<string, string | (() => string | undefined)>;
}

/**
 * Takes "application/json" or a "+json" suffix, in any case and with parameters after a semicolon.
 * Without the g flag, `test` keeps no position between calls.
 */
const JSON_MIME = /^(application\/json|[^;/ \t]+\/[^;/ \t]+[+]json)[ \t]*(;.*)?$/i;

/** What one client instance sends its requests with. */
export class Configuration {
  apiKeys?: Record<string, string>;
  username?: string;
  password?: string;
  accessToken?: string | (() => string);
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  credentials: Record<string, string | (() => string | undefined)>;

  constructor(parameters: ConfigurationParameters = {}) {
    this.apiKeys = parameters.apiKeys;
    this.username = parameters.username;
    this.password = parameters.password;
    this.accessToken = parameters.accessToken;
    this.basePath = parameters.basePath;
    this.withCredentials = parameters.withCredentials;
    this.encoder = parameters.encoder;
    // Falls back to an empty record so that `lookupCredential` can index it. A given record is
    // kept as it is, not copied, so later changes to it show here.
    this.credentials = parameters.credentials ?? {};
  }

  selectHeaderContentType(contentTypes: readonly string[]): string | undefined {
    // The first JSON type wins wherever it stands, else the first of the list; an empty list gives
    // undefined.
    return contentTypes.find(type => this.isJsonMime(type)) ?? contentTypes[0];
  }

  selectHeaderAccept(accepts: readonly string[]): string | undefined {
    return this.selectHeaderContentType(accepts);
  }

  isJsonMime(mime: string | null | undefined): boolean {
    return mime != null && (JSON_MIME.test(mime) || mime.toLowerCase() === 'application/json-patch+json');
  }

  lookupCredential(name: string): string | undefined {
    const credential = this.credentials[name];
    // A function is called anew at each lookup, so a credential that changes over time stays
    // current.
    return typeof credential === 'function' ? credential() : credential;
  }
}
