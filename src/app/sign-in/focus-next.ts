/** Moves the keyboard to where a form goes on: its first empty field, or its last button where none is left. */
export function focusNext(form: HTMLElement | null): void {
  const fields = [...(form?.querySelectorAll<HTMLInputElement>('input:enabled:not([hidden])') ?? [])];
  const buttons = [...(form?.querySelectorAll<HTMLElement>('button:enabled') ?? [])];
  (fields.find(({ value }) => !value.trim()) ?? buttons.at(-1))?.focus();
}
