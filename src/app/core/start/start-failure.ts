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
  const [message, button] = writeOffer(texts['start_failed'], texts['try_again'], () => location.reload());
  const loader = document.querySelector<HTMLElement>('.start-loader');
  loader?.classList.add('start-failed');
  loader?.setAttribute('role', 'alert');
  loader?.replaceChildren(message, button);
  loader?.style.setProperty('display', 'flex');
  button.focus();
}

/** Asks in the start loader's look, for when not even the code of a notice can be loaded. Escape declines. */
export function askWithoutCode(question: string, action: string): Promise<boolean> {
  const dialog = document.body.appendChild(document.createElement('dialog'));
  dialog.className = 'start-loader start-failed';
  dialog.ariaLabel = question;
  dialog.append(...writeOffer(question, action, () => dialog.close('yes')));
  dialog.showModal();
  return new Promise(resolve =>
    dialog.addEventListener('close', () => {
      dialog.remove();
      resolve(!!dialog.returnValue);
    }),
  );
}

function writeOffer(text: string | undefined, action: string | undefined, onclick: () => void) {
  return [
    Object.assign(document.createElement('p'), { textContent: text }),
    Object.assign(document.createElement('button'), { textContent: action, onclick }),
  ] as const;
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
