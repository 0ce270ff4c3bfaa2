/** Begins the address of every request of the REST clients; an interceptor puts the server in use in its place. */
export const BASE_PATH_PLACEHOLDER = 'API_BASE_PATH';
