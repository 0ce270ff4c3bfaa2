/** How a password reaches its user: as chosen, else by the first address that is known. */
export function resolveDeliveryMethod(email?: string, phone?: string, method?: string): string {
  return method || (email && 'EMAIL') || (phone && 'SMS') || 'NONE';
}
