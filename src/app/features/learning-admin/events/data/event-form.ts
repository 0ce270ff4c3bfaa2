import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { LearningModuleEventDetailsDTO } from '@app/api/model/learning-module-event-details-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { formControl } from '@app/shared/forms/field/form-control';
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

export function createEventForm(basics: BasicFields['controls']) {
  const controls = {
    ...basics,
    startDate: new FormControl<Date | null>(null, [Validators.required, notBeforeToday]),
    startTime: timeGroup(),
    endTime: timeGroup(),
    storedTimes: new FormControl<Period | null>(null),
    askedAt: new FormControl<Date | null>(null),
    module: new FormControl<EventModule | null>(null, Validators.required),
    host: new FormControl<UserProfileDTO | null>(null),
    eventConferenceType: formControl<ConferenceType>('OTHERS'),
    conferenceUrl: formControl('', conferenceUrlValidator),
    venueName: formControl(''),
    venueAddress: formControl(''),
    venueLink: formControl('', webAddress),
  };
  return new FormGroup(controls, { validators: () => eventTimesValidator(controls) });
}

interface Period {
  start: Date;
  end: Date;
}

interface Times {
  startDate: FormControl<Date | null>;
  startTime: TimeGroup;
  endTime: TimeGroup;
  /** The times as the server has them. */
  storedTimes: FormControl<Period | null>;
  /** When the server was last asked whether a stored event has begun. */
  askedAt: FormControl<Date | null>;
}

const isStartKept = ({ startDate, startTime }: Times) => startDate.pristine && startTime.pristine;

/**
 * An event ends on the day on which it begins. In the user's zone a stored one may end on the next: that
 * holds until they give it another end.
 */
function toPeriod(times: Times): Period {
  const { startDate, startTime, endTime } = times;
  const stored = endTime.pristine ? times.storedTimes.value : null;
  if (stored && isStartKept(times)) {
    return stored;
  }
  const day = startOfDay(startDate.value ?? NaN);
  const lastDay = addDays(day, stored ? differenceInCalendarDays(stored.end, stored.start) : 0);
  return {
    start: combineDateAndTime({ date: day, ...startTime.getRawValue() }),
    end: combineDateAndTime({ date: lastDay, ...endTime.getRawValue() }),
  };
}

function eventTimesValidator(times: Times): ValidationErrors | null {
  const { startDate, startTime, endTime, askedAt } = times;
  if (!startDate.valid || !startTime.valid) {
    return null;
  }
  const { start, end } = toPeriod(times);
  if (endTime.valid && end <= start) {
    return { isBeforeStartTime: true };
  }
  // An event that begins while its form is open can still be described anew.
  const now = (isStartKept(times) && askedAt.value) || new Date();
  return start < now ? { isTimePast: true } : null;
}

/** The day and the times of an event, in the user's zone. */
export function toTimes({ startDate, endDate }: Partial<EditedEvent> = {}) {
  const start = startDate ? parseServerTime(startDate) : undefined;
  const end = endDate ? parseServerTime(endDate) : undefined;
  return {
    startDate: start ? startOfDay(start) : null,
    startTime: start && toDateAndTime(start),
    endTime: end && toDateAndTime(end),
    storedTimes: start && end ? { start, end } : null,
  };
}

/**
 * What has begun can no longer be moved: not in time, not to another module or conference. Tells whether
 * the user had done so; those fields are then free for what is stored.
 */
export function lockIfStarted({ controls }: EventForm, { id, started }: Partial<EditedEvent> = {}): boolean {
  const { startDate, startTime, endTime, module, eventConferenceType, conferenceUrl } = controls;
  const settled = [startDate, startTime, endTime, module, eventConferenceType, conferenceUrl];
  const isMoved = !!started && settled.some(control => control.dirty);
  controls.askedAt.setValue(id ? new Date() : null);
  for (const control of settled) {
    if (started) {
      control.markAsPristine();
      control.disable();
    } else {
      control.enable();
    }
  }
  return isMoved;
}

/** The fields below the description as they are sent. The server keeps those that are locked. */
export function toEventDetails(form: EventForm): Partial<LearningModuleEventDetailsDTO> {
  const { controls } = form;
  const { start, end } = toPeriod(controls);
  const { module, host, eventConferenceType, conferenceUrl, venueName, venueAddress, venueLink } =
    form.getRawValue();
  return {
    ...{ module: module ?? undefined, host: host ?? undefined, venueName, venueAddress, venueLink },
    ...(controls.startDate.enabled && {
      startDate: start.toISOString(),
      endDate: end.toISOString(),
      eventConferenceType,
      conferenceUrl,
    }),
  };
}
