import { matchSupportedLanguage } from '@app/core/language/languages';
import { TRANSLATION_FILES } from '@app/core/language/translation-files';

/** For a browser that reaches not even the texts. */
const ENGLISH: Record<string, string> = {
  start_failed: 'Marlune couldn’t start. Please check your connection.',
  try_again: 'Try again',
};

/** Says that the client could not start, where the start loader stood, and offers to try again. */
export async function showStartFailure(): Promise<void> {
  const texts = await loadTexts();
  const message = document.createElement('p');
  message.textContent = texts['start_failed'] ?? '';
  const button = document.createElement('button');
  button.textContent = texts['try_again'] ?? '';
  button.addEventListener('click', () => location.reload());

  const loader = document.querySelector<HTMLElement>('.start-loader');
  loader?.classList.add('start-failed');
  loader?.setAttribute('role', 'alert');
  loader?.replaceChildren(message, button);
  loader?.style.setProperty('display', 'flex');
  button.focus();
}

async function loadTexts(): Promise<Record<string, string>> {
  try {
    const language = matchSupportedLanguage()?.code ?? 'en-US';
    const texts = (await (await fetch(TRANSLATION_FILES[language])).json()) as Record<string, string>;
    return { ...ENGLISH, ...texts };
  } catch {
    return ENGLISH;
  }
}
