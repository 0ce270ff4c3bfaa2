/*
 * Changes a password for someone signed in, and resets it for someone who is not, by an SMS code
 * or by a link with a login token. request hands out the code or the token, and reset takes either
 * one in the same token field. Codes are kept per company under the user id, so a new request
 * replaces the earlier code and its tries. In both ways a new password also ends existing
 * sign-ins.
 */
import { randomInt } from 'node:crypto';
import type { ChangePasswordDTO } from '../../../src/app/api/model/change-password-dto';
import type { ForgotPasswordDTO } from '../../../src/app/api/model/forgot-password-dto';
import type { ResetPasswordDTO } from '../../../src/app/api/model/reset-password-dto';
import { usersOperations } from '../../../src/app/api/users/users.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { stateOf } from '../../core/company';
import { newLoginToken, readLoginToken } from '../../core/login-tokens';
import { deliver } from '../../core/outbox';
import { strengthOf } from '../../core/passwords';
import { refuse } from '../../core/refusal';

/** The codes sent by SMS, by the user who asked. Each works once, and only a few tries are left. */
const codesOf = stateOf(() => new Map<number, { code: string; triesLeft: number }>());

export const passwords = answer(
  usersOperations,
  {
    changePasswordUsingPOST: change,
    findPasswordDeliveryChannelsUsingGET: ({ company, query }) => {
      const person = company.personNamed(query.text('userName'));
      // An unknown user name gets an empty list, the same as a person with neither address nor
      // phone number.
      return {
        deliveryMethods: [
          ...(person?.email ? ['EMAIL' as const] : []),
          ...(person?.phoneNumber ? ['SMS' as const] : []),
        ],
      };
    },
    passwordResetRequestUsingPOST: request,
    passwordResetUsingPOST: reset,
  },
  ['passwordResetRequestUsingPOST', 'passwordResetUsingPOST', 'findPasswordDeliveryChannelsUsingGET'],
);

/**
 * The old password may be left out only while hasInitialPassword is set; if it is sent, it must
 * match even then. The new one must differ from the current one.
 */
function change({ company, me, body, accessToken }: Call): void {
  const { oldPassword, newPassword = '' } = body<ChangePasswordDTO>();
  const current = company.passwords.get(me.userId);
  // Whoever still has an initial password has just proven it by signing in.
  if (oldPassword === undefined ? !me.hasInitialPassword : oldPassword !== current) {
    refuse(403);
  }
  if (newPassword === current || strengthOf(newPassword) === 'TOO_SHORT') {
    refuse(400);
  }
  company.passwords.set(me.userId, newPassword);
  me.hasInitialPassword = false;
  // The sign-in that made this request goes on; the person's others end.
  company.signIns.endOthers(accessToken);
}

/** Answers the same whether the user exists or not. */
function request({ company, body }: Call): void {
  const { username = '', deliveryMethod = 'EMAIL' } = body<ForgotPasswordDTO>();
  const person = company.personNamed(username);
  if (!person) {
    return;
  }
  if (deliveryMethod === 'SMS') {
    // The upper bound of randomInt is exclusive, so codes run from 100000 to 999999 and have six
    // digits without padding.
    const code = String(randomInt(100_000, 1_000_000));
    codesOf(company).set(person.userId, { code, triesLeft: 5 });
    deliver(company, person, deliveryMethod, `Your verification code: ${code}`);
    return;
  }
  const query = new URLSearchParams({
    companyId: company.id,
    username: person.username,
    token: newLoginToken(company, 'reset', person),
  });
  deliver(
    company,
    person,
    deliveryMethod,
    `Reset your password: ${company.enterprise.frontendUrl}/auth/reset-password?${query}`,
  );
}

function reset({ company, body }: Call): void {
  const { username = '', token = '', newPassword = '' } = body<ResetPasswordDTO>();
  const person = company.personNamed(username);
  const sent = person && codesOf(company).get(person.userId);
  // The try is counted before the code is compared. From triesLeft 5, five attempts are compared;
  // at the sixth, 0 > 0 is false and even the right code fails. An attempt with a link token also
  // uses up a try while a code is pending.
  const isCode = !!sent && sent.triesLeft-- > 0 && sent.code === token.trim();
  // The token must belong to the very person who was named. An unknown name, a wrong code and a
  // spent code all get the same answer.
  if (!person || (!isCode && readLoginToken(company, 'reset', token) !== person)) {
    return refuse(400, { errorMessage: 'This code is not valid any more.' });
  }
  if (strengthOf(newPassword) === 'TOO_SHORT') {
    return refuse(400, { errorMessage: 'The password needs at least 8 characters.' });
  }
  // The code goes only after the new password has passed, so a password that is too short costs a
  // try but not the code.
  codesOf(company).delete(person.userId);
  company.passwords.set(person.userId, newPassword);
  person.hasInitialPassword = false;
  company.signIns.endAllOf(person.userId);
}
