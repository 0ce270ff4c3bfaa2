/*
 * Checks the way from typing to verdict with fake timers and hand-held answers, then how the
 * policy component draws a verdict.
 */
import { FormControl } from '@angular/forms';
import { Observable, Subject, throwError } from 'rxjs';
import { openPage } from '@testing/page';
import { livePasswordStatus } from './live-password-status';
import { PasswordPolicyComponent } from './password-policy.component';
import { PasswordStrengthStatus, toPasswordStrengthStatus } from './password-strength-status';

describe('passwords', () => {
  // Otherwise the fake timers would stay on for the tests that follow.
  afterEach(() => vi.useRealTimers());

  it('are rated when the typing rests, the latest alone, and a failed check blocks nothing', () => {
    vi.useFakeTimers();
    const password = new FormControl('', { nonNullable: true });
    const answers = new Map<string, Subject<PasswordStrengthStatus>>();
    const check = vi.fn((text: string): Observable<PasswordStrengthStatus> => {
      // Each text gets its own subject, so the test decides when, and in which order, the server
      // answers.
      answers.set(text, new Subject());
      return text === 'broken' ? throwError(() => new Error('offline')) : answers.get(text)!;
    });
    const verdicts: PasswordStrengthStatus[] = [];
    livePasswordStatus(password, check).subscribe(verdict => verdicts.push(verdict));
    // A rest of 500 ms lets the check start; 499 falls just short of it.
    const type = (text: string, rest = 500) => {
      password.setValue(text);
      vi.advanceTimersByTime(rest);
    };

    type('a', 499);
    type('ab');
    type('abc', 499);
    // Back to 'ab' before 'abc' was let through: the same value as last time, so no second check.
    type('ab');
    type('abcd');
    // Too late: 'abcd' has replaced this check, so 'WEAK' is missing from the verdicts.
    answers.get('ab')?.next(toPasswordStrengthStatus('WEAK'));
    answers.get('abcd')?.next(toPasswordStrengthStatus('TOO_SHORT'));
    // An empty field is not checked.
    type('');
    type('broken');
    type('abcde');
    answers.get('abcde')?.next(toPasswordStrengthStatus('FAIR'));

    expect(check.mock.calls.flat()).toEqual(['ab', 'abcd', 'broken', 'abcde']);
    expect(verdicts).toEqual([
      { message: 'too_short', isValid: false },
      { message: '', isValid: true },
      { message: 'fair', isValid: true },
    ]);
  });

  // The number of bars is the word's place among the levels. 'LEAKED' is not a valid word, so it
  // gets its text without bars.
  it.each([
    ['WEAK', 1],
    ['FAIR', 2],
    ['STRONG', 3],
    ['LEAKED', 0],
  ])('rated %s show %i bars and the word', async (word, bars) => {
    const { host: element } = await openPage(PasswordPolicyComponent, {
      inputs: { status: toPasswordStrengthStatus(word) },
    });
    expect(element.querySelectorAll('.filled')).toHaveLength(bars);
    expect(element.textContent.trim()).toBe(word.toLowerCase());
  });
});
