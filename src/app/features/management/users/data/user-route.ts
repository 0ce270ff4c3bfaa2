/** Where the pages about one user lead back to. */
export const USERS_LIST = '/management/users';
