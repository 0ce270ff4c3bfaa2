import { route, type Area } from '../core/area';

export const utilities: Area = {
  routes: [
    route('GET', '/rest/time', () => Math.floor(Date.now() / 1000), true),
    route('GET', '/rest/build-version', () => ({ version: '1.0.0' }), true),
  ],
};
