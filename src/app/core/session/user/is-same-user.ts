interface UserIds {
  userId?: number;
  companyId?: string;
}

/** The same user id in two companies is two users. */
export const isSameUser =
  (user: UserIds) =>
  (other: UserIds): boolean =>
    user.userId === other.userId && user.companyId === other.companyId;
