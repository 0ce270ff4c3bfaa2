import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { LearningModuleEventDetailsDTO } from '@app/api/model/learning-module-event-details-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { isSame } from '@app/core/util/is-same';
import { formControl } from '@app/shared/forms/field/form-control';
import { Merge, fields } from '@app/shared/forms/record/merge';
import type { Edited } from '@app/shared/forms/record/edited-form';
import {
  combineDateAndTime,
  hoursMinutesValidator,
  toDateAndTime,
} from '@app/shared/pickers/planned-time/planned-time';
import { addDays, differenceInCalendarDays, startOfDay } from 'date-fns';
import { BasicFields } from '../../forms/basics';
import { notBeforeToday } from '../../forms/not-before-today';
import { EditedEvent } from './learning-event-details.resolver';

export type EventModule = LearningModuleEventDetailsDTO['module'];
export type ConferenceType = LearningModuleEventDetailsDTO['eventConferenceType'];
export type EventForm = ReturnType<typeof createEventForm>;
export type EventValue = ReturnType<EventForm['getRawValue']>;
export type TimeGroup = ReturnType<typeof timeGroup>;

const webAddress = Validators.pattern(/^https?:\/\//);

const timeGroup = () =>
  new FormGroup({
    hours: formControl('', hoursMinutesValidator('hours')),
    minutes: formControl('', hoursMinutesValidator('minutes')),
  });

const conferenceUrlValidator = (url: AbstractControl) =>
  url.parent?.get('eventConferenceType')?.value === 'OTHERS'
    ? (Validators.required(url) ?? webAddress(url))
    : null;

/** What has begun can no longer be moved: not in time, not to another module or conference. */
const SETTLED = [
  'startDate',
  'startTime',
  'endTime',
  'module',
  'eventConferenceType',
  'conferenceUrl',
] as const;

export function createEventForm(basics: BasicFields['controls']) {
  const controls = {
    ...basics,
    startDate: new FormControl<Date | null>(null, [Validators.required, notBeforeToday]),
    startTime: timeGroup(),
    endTime: timeGroup(),
    module: new FormControl<EventModule | null>(null, Validators.required),
    host: new FormControl<UserProfileDTO | null>(null),
    eventConferenceType: formControl<ConferenceType>('OTHERS'),
    conferenceUrl: formControl('', conferenceUrlValidator),
    venueName: formControl(''),
    venueAddress: formControl(''),
    venueLink: formControl('', webAddress),
    /** The times as the server has them. */
    storedTimes: new FormControl<Period | null>(null),
    /** When the server was last asked whether a stored event has begun. */
    askedAt: new FormControl<Date | null>(null),
    hasBegun: formControl(false),
  };
  controls.hasBegun.valueChanges.subscribe(hasBegun =>
    SETTLED.forEach(name => controls[name][hasBegun ? 'disable' : 'enable']()),
  );
  const form = new FormGroup(controls);
  form.setValidators(() => eventTimesValidator(controls, form.getRawValue()));
  return form;
}

interface Period {
  start: Date;
  end: Date;
}

interface Times {
  startDate: Date | null;
  startTime: { hours: string; minutes: string };
  endTime: { hours: string; minutes: string };
  storedTimes: Period | null;
  askedAt: Date | null;
}

const isStartKept = (value: Times) => {
  const { startDate, startTime } = toTimes(value.storedTimes);
  return isSame([startDate, startTime], [value.startDate, value.startTime]);
};

/**
 * An event ends on the day on which it begins. In the user's zone a stored one may end on the next: that
 * holds until they give it another end.
 */
function toPeriod(value: Times): Period {
  const { startDate, startTime, endTime, storedTimes } = value;
  const stored = isSame(toTimes(storedTimes).endTime, endTime) ? storedTimes : null;
  if (stored && isStartKept(value)) {
    return stored;
  }
  const day = startOfDay(startDate ?? NaN);
  const lastDay = addDays(day, stored ? differenceInCalendarDays(stored.end, stored.start) : 0);
  return {
    start: combineDateAndTime({ date: day, ...startTime }),
    end: combineDateAndTime({ date: lastDay, ...endTime }),
  };
}

function eventTimesValidator(
  { startDate, startTime, endTime }: Record<'startDate' | 'startTime' | 'endTime', AbstractControl>,
  value: Times,
): ValidationErrors | null {
  if (!startDate.valid || !startTime.valid) {
    return null;
  }
  const { start, end } = toPeriod(value);
  if (endTime.valid && end <= start) {
    return { isBeforeStartTime: true };
  }
  // An event that begins while its form is open can still be described anew.
  const now = (isStartKept(value) && value.askedAt) || new Date();
  return start < now ? { isTimePast: true } : null;
}

const toTime = (time: Date) => {
  const { hours, minutes } = toDateAndTime(time);
  return { hours, minutes };
};

/** The day and the times of an event, in the user's zone. */
const toTimes = (stored: Period | null) => ({
  startDate: stored && startOfDay(stored.start),
  startTime: stored ? toTime(stored.start) : undefined,
  endTime: stored ? toTime(stored.end) : undefined,
});

/** The fields below the description as the form holds them. */
export function toEventValue(event: Partial<EditedEvent> = {}): Partial<EventValue> {
  const { startDate, endDate, id, started, module, host, venueName, venueAddress, venueLink } = event;
  const storedTimes =
    startDate && endDate ? { start: parseServerTime(startDate), end: parseServerTime(endDate) } : null;
  return {
    ...toTimes(storedTimes),
    ...{ storedTimes, askedAt: id ? new Date() : null, hasBegun: !!started },
    ...{ module, host, venueName, venueAddress, venueLink },
  };
}

const settledOf = (value: EventValue): Partial<EventValue> =>
  Object.fromEntries(SETTLED.map(name => [name, value[name]]));

const mergeFields = fields<EventValue>(
  {},
  ['startDate', 'startTime', 'endTime'],
  ['eventConferenceType', 'conferenceUrl'],
);

export const mergeEvents: Merge<EventValue> = (opened, edited, stored) => {
  const merged = mergeFields(opened, edited, stored);
  return stored.hasBegun ? { ...merged, ...settledOf(stored) } : merged;
};

/** Whether the user has changed what is settled once an event has begun. */
export const isMoved = ({ opened, edited }: Edited<EventValue>): boolean =>
  !isSame(settledOf(opened), settledOf(edited));

/** The fields below the description as they are sent. The server keeps those that are settled. */
export function toEventDetails(value: EventValue): Partial<LearningModuleEventDetailsDTO> {
  const { start, end } = toPeriod(value);
  const { module, host, eventConferenceType, conferenceUrl, venueName, venueAddress, venueLink } = value;
  return {
    ...{ module: module ?? undefined, host: host ?? undefined, venueName, venueAddress, venueLink },
    ...(!value.hasBegun && {
      startDate: start.toISOString(),
      endDate: end.toISOString(),
      eventConferenceType,
      conferenceUrl,
    }),
  };
}
