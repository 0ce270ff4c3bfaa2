import arrowLeft from '../../../../assets/icons/arrow-left--m.svg' with { loader: 'text' };
import chevronDown from '../../../../assets/icons/chevron-down--s.svg' with { loader: 'text' };
import cross from '../../../../assets/icons/cross--xs.svg' with { loader: 'text' };
import exclamation from '../../../../assets/icons/circle-exclamation--s.svg' with { loader: 'text' };
import eye from '../../../../assets/icons/eye--m.svg' with { loader: 'text' };
import eyeLine from '../../../../assets/icons/eye-line--m.svg' with { loader: 'text' };
import globe from '../../../../assets/icons/globe--s.svg' with { loader: 'text' };
import key from '../../../../assets/icons/key--s.svg' with { loader: 'text' };

/** What the sign-in pages show. These come with the first download, all others later and together. */
export const FIRST_ICONS: Readonly<Partial<Record<string, string>>> = {
  'back--medium': arrowLeft,
  'close--tiny': cross,
  'dropdown--small': chevronDown,
  'error--small': exclamation,
  'hide--medium': eyeLine,
  'language--small': globe,
  'password--small': key,
  'view--medium': eye,
};
