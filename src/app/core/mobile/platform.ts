export type Platform = 'android' | 'ios' | 'web';

/** The mobile shell puts this on the window before any script of the page runs. */
interface ShellBridge {
  getPlatform?: () => string;
}

export function getPlatform(): Platform {
  const name = (globalThis as { Capacitor?: ShellBridge }).Capacitor?.getPlatform?.();
  return name === 'android' || name === 'ios' ? name : 'web';
}

/** Whether the client runs inside the mobile shell, and not in a browser. */
export function isInMobileShell(): boolean {
  return getPlatform() !== 'web';
}
