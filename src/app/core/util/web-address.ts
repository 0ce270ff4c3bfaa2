/** "www.example.org" and "example.org:8080" name a site; as they stand, a link would stay within the client. */
export function webAddress(text: string): string {
  const address = text.trim();
  const hasScheme = /^(tel:|sms:|[a-z][a-z\d+.-]*:(?!\d))/i.test(address);
  return hasScheme ? address : `https://${address.replace(/^\/+/, '')}`;
}
