export interface EditorColour {
  /** Translation key. */
  name: string;
  /** Empty: the colour of the page. */
  value: string;
}

/** Dark enough to read on white. */
export const TEXT_COLOURS: readonly EditorColour[] = [
  { name: 'colour_default', value: '' },
  { name: 'colour_grey', value: '#57626d' },
  { name: 'colour_red', value: '#b42318' },
  { name: 'colour_orange', value: '#96580a' },
  { name: 'colour_green', value: '#18794e' },
  { name: 'colour_blue', value: '#1d5fa8' },
  { name: 'colour_purple', value: '#7a3e9d' },
];

/** Light enough to read on. */
export const BACKGROUND_COLOURS: readonly EditorColour[] = [
  { name: 'colour_default', value: '' },
  { name: 'colour_grey', value: '#e8ebee' },
  { name: 'colour_red', value: '#fbdcd8' },
  { name: 'colour_orange', value: '#fbe7c6' },
  { name: 'colour_green', value: '#d5f0dd' },
  { name: 'colour_blue', value: '#d8e8fa' },
  { name: 'colour_purple', value: '#ecdcf6' },
];
