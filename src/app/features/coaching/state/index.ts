export * from './coaching.actions';
export * from './coaching.effects';
export * from './coaching.reducer';
export * from './coaching.selectors';
