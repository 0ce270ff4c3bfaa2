/**
 * Earlier versions kept the page's address behind the "#". Such an address is replaced by the one that it
 * stands for, always on this origin. Answers whether the page is being left.
 */
export function leaveFragment(page: Location = location): boolean {
  const address = page.hash.slice(1);
  if (address) {
    // Joined as text and not resolved: "//other.host" stays a path.
    page.replace(`${page.origin}${address.startsWith('/') ? '' : '/'}${address}`);
  }
  return !!address;
}
