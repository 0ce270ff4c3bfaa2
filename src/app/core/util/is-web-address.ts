/** Anything else, such as "javascript:…", would run as part of the client when it is opened. */
export function isWebAddress(address: string | undefined): address is string {
  return !!address && URL.canParse(address) && /^https?:$/.test(new URL(address).protocol);
}
