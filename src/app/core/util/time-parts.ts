export interface TimeParts {
  hours: string;
  minutes: string;
  seconds: string;
}

/** Splits seconds into two-digit parts; hours grow beyond two digits. */
export function secondsToTimeParts(seconds: number): TimeParts {
  const whole = Math.floor(seconds);
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return {
    hours: twoDigits(Math.floor(whole / 3600)),
    minutes: twoDigits(Math.floor((whole % 3600) / 60)),
    seconds: twoDigits(whole % 60),
  };
}
