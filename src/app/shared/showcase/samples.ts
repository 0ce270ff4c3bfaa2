/** A picture that needs no server. */
export const PICTURE =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="#f0b48c"/><circle cx="32" cy="26" r="12" fill="#7a4a2e"/><path d="M8 64a24 22 0 0 1 48 0z" fill="#24566b"/></svg>',
  );
