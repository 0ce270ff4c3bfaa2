export * from './base-path';
export * from './configuration';
export * from './named-arguments';
export * from './operation';
export * from './parameters';
export * from './rest-client';
export * from './read-answer';
