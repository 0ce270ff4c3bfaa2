export * from './base-path';
export * from './configuration';
export * from './operation';
export * from './parameters';
export * from './rest-client';
