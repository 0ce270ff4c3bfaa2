import { ValidatorFn } from '@angular/forms';

interface Bounds {
  min: number;
  max?: number;
  isOptional?: boolean;
}

/** Checks a typed number. It names only the first rule that is broken, so that one message shows at a time. */
export function wholeNumber({ min, max = Infinity, isOptional = false }: Bounds): ValidatorFn {
  return ({ value }) => {
    const text = String(value ?? '').trim();
    if (!text) {
      return isOptional ? null : { required: true };
    }
    const number = Number(text);
    const broken = Object.entries({
      min: number < min,
      max: number > max,
      number: Number.isNaN(number),
      pattern: !/^\d+$/.test(text),
    }).find(([, isBroken]) => isBroken);
    return broken ? { [broken[0]]: true } : null;
  };
}
