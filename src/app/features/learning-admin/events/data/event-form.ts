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
import { startOfDay } from 'date-fns';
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

interface Times {
  startDate: FormControl<Date | null>;
  startTime: TimeGroup;
  endTime: TimeGroup;
}

/** An event ends on the day on which it begins. */
const onEventDay = ({ startDate }: Times, time: TimeGroup) =>
  combineDateAndTime({ date: startOfDay(startDate.value ?? NaN), ...time.getRawValue() });

function eventTimesValidator(times: Times): ValidationErrors | null {
  const { startDate, startTime, endTime } = times;
  if (!startDate.valid || !startTime.valid) {
    return null;
  }
  const start = onEventDay(times, startTime);
  if (endTime.valid && onEventDay(times, endTime) <= start) {
    return { isBeforeStartTime: true };
  }
  return start < new Date() ? { isTimePast: true } : null;
}

/** The day and the times of an event, in the user's zone. */
export function toTimes({ startDate, endDate }: Partial<EditedEvent> = {}) {
  const read = (time?: string) => (time ? toDateAndTime(parseServerTime(time)) : undefined);
  const start = read(startDate);
  return { startDate: start ? startOfDay(start.date) : null, startTime: start, endTime: read(endDate) };
}

/** What has begun can no longer be moved: not in time, not to another module or conference. */
export function lockIfStarted({ controls }: EventForm, started = false): void {
  const { startDate, startTime, endTime, module, eventConferenceType, conferenceUrl } = controls;
  [startDate, startTime, endTime, module, eventConferenceType, conferenceUrl].forEach(control =>
    started ? control.disable() : control.enable(),
  );
}

/** The fields below the description as they are sent. The server keeps those that are locked. */
export function toEventDetails(form: EventForm): Partial<LearningModuleEventDetailsDTO> {
  const { controls } = form;
  const { module, host, eventConferenceType, conferenceUrl, venueName, venueAddress, venueLink } =
    form.getRawValue();
  return {
    ...{ module: module ?? undefined, host: host ?? undefined, venueName, venueAddress, venueLink },
    ...(controls.startDate.enabled && {
      startDate: onEventDay(controls, controls.startTime).toISOString(),
      endDate: onEventDay(controls, controls.endTime).toISOString(),
      eventConferenceType,
      conferenceUrl,
    }),
  };
}
