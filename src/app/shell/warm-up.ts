import { EnvironmentInjector, Type, inject } from '@angular/core';
import { TokenStore } from '@app/core/session/token-store';
import { rehearse } from '@app/core/util/rehearse';
import { SvgService } from '@app/shared/media/svg-icon/svg.service';

/** The text styles of the theme. */
const TEXT_STYLES = [
  'headline-small',
  ...['title', 'body', 'label'].flatMap(kind => [`${kind}-large`, `${kind}-medium`, `${kind}-small`]),
];
const LETTERS = 'The quick brown fox jumps over the lazy dog: 0123456789';

/** Does, while the sign-in waits, what would else hold up the first page. Call it where `inject()` works. */
export function warmUp(): void {
  const icons = inject(SvgService);
  const injector = inject(EnvironmentInjector);
  // Not every browser knows when nothing else is to do.
  window.requestIdleCallback?.(() => {
    icons.loadAhead();
    prepareFont();
    prepareFormats();
    prepareFrame(injector).catch(() => undefined);
  });
}

/** What stands around every page. Whatever fails here fails again, and is told, when it shows. */
async function prepareFrame(injector: EnvironmentInjector): Promise<void> {
  const parts: Type<unknown>[] = await Promise.all([
    import('./main-menu/main-menu.component').then(m => m.MainMenuComponent),
    import('./header/header.component').then(m => m.HeaderComponent),
  ]);
  // Whoever is signed in by now is shown the real ones.
  if (!injector.get(TokenStore).current) {
    parts.forEach(part => rehearse(part, injector));
  }
}

/** The browser works out each size and weight of a font when a text first has it. */
function prepareFont(): void {
  const samples = document.createElement('div');
  samples.style.cssText = 'position: fixed; visibility: hidden';
  for (const name of TEXT_STYLES) {
    const sample = samples.appendChild(document.createElement('p'));
    sample.style.font = `var(--mat-sys-${name})`;
    sample.textContent = LETTERS;
  }
  document.body.append(samples);
  samples.getBoundingClientRect();
  samples.remove();
}

/** The first format of each kind takes many times as long as all later ones, whatever their language. */
function prepareFormats(): void {
  new Intl.NumberFormat().format(1);
  new Intl.PluralRules().select(1);
  new Intl.RelativeTimeFormat().format(1, 'day');
}
