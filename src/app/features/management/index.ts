// What the areas whose pages stand in the management frame use of it.
export * from './data/refresh-contents.service';
export * from './data/management.resolvers';
