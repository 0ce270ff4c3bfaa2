import type texts from '../../../assets/i18n/common.en-US.json';

/** A key of the translation files; one that doesn't exist doesn't compile. */
export type TextKey = keyof typeof texts;

/** The values for a text's placeholders. */
export type TextParams = Record<string, unknown>;

declare const isPlain: unique symbol;

/** A key, or a finished text that `plainText` has marked as such. */
export type UiText = TextKey | (string & { readonly [isPlain]: true });

/** Lets a text that needs no translation stand in place of a key: a name, or what the server wrote. */
export function plainText(text: string): UiText {
  return text as UiText;
}
