const PUNCTUATION = /[`~!@#$%^&*()_|+\-=?;:'",.<>{}[\]\\/]/g;

/** The first letters of a name's first two words. */
export function getInitials(text: string): string {
  const letters = text
    .replace(PUNCTUATION, '')
    .split(' ')
    .map(word => first(word))
    .join('');
  return [...letters].slice(0, 2).join('') || first(text);
}

/** The first character as the reader sees it, so that an emoji or an accent is not cut in two. */
const first = (word: string) => [...word][0] ?? '';
