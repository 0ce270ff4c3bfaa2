/**
 * Gives TypeScript code the types of what setup.js exports.
 */
export function ensurePackages(): void;
export function findChromium(options?: { forTimings?: boolean }): string | undefined;
export function ensureChromium(options?: { quickest?: boolean }): void;
