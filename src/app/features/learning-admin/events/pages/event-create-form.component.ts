/*
 * Fills one form from the event in the route data and saves it as a new or a changed record. An
 * event with an id is the stored record and gets updated. A copy has no id, so it lends its values
 * to the fields but is created as something new, as is an empty start. Saving runs from `page` to
 * `record`, which builds the body from the basic fields and the event's own ones. While it reads
 * the stored event, `record` may set `isMoveLost`, and `page` turns that into a warning once the
 * save is through.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleEventDetailsDTO } from '@app/api/model/learning-module-event-details-dto';
import { Unsaved } from '@app/api/model/unsaved';
import { selectIsBigBlueButtonEnabled } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map, tap } from 'rxjs';
import { EVENTS } from '../../addresses';
import { BasicFieldsComponent, BasicTexts } from '../../forms/basic-fields.component';
import { BasicFields } from '../../forms/basics';
import { UserChoiceComponent } from '../../forms/user-choice.component';
import { codedTitle } from '../../status/batch-status';
import {
  EventModule,
  EventValue,
  createEventForm,
  isMoved,
  mergeEvents,
  toEventDetails,
  toEventValue,
} from '../data/event-form';
import { EditedEvent } from '../data/learning-event-details.resolver';
import { EventTimesComponent } from './event-times.component';

const TEXTS: BasicTexts = {
  cover: 'event_cover',
  coverButton: 'change_image',
  title: 'event_title',
  titleHint: 'create_event_title',
  about: 'about_event',
  aboutHint: 'describe_the_event',
};

/** Plans an event, from nothing or from the copy of another, or edits one. */
@Component({
  selector: 'trelva-event-create-form',
  imports: [
    BasicFieldsComponent,
    EventTimesComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatRadioButton,
    MatRadioGroup,
    ReactiveFormsModule,
    SingleChoiceComponent,
    TranslatePipe,
    UserChoiceComponent,
  ],
  templateUrl: './event-create-form.component.html',
  styles: `
    mat-radio-group {
      display: grid;
    }

    #conference-hint {
      margin-block-start: -8px;
      padding-inline-start: 33px;
    }

    .conference-url {
      margin-block-start: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCreateFormComponent implements PageWithForm {
  private readonly learningApi = inject(LearningApiService);
  private readonly notices = inject(SnackBarNotificationService);

  private readonly isBigBlueButtonEnabled = inject(Store).selectSignal(selectIsBigBlueButtonEnabled);
  protected readonly event = routeData<EditedEvent | undefined>('details');
  /** An event that was planned with it keeps it, also when the company has switched it off since. */
  protected readonly offersBigBlueButton = computed(
    () =>
      this.isBigBlueButtonEnabled() || (!!this.event()?.id && this.event()?.eventConferenceType === 'BBB'),
  );
  protected readonly texts = TEXTS;
  protected readonly basics = new BasicFields();
  /**
   * Has to come after `basics`, since its controls become part of this form. `record` and `page`
   * take the form in turn, so the order of these fields matters.
   */
  protected readonly form = createEventForm(this.basics.controls);
  protected readonly conferenceType = controlSignal(
    () => this.form.controls.eventConferenceType,
    ({ value }) => value,
  );
  private readonly record = new RecordForm({
    form: this.form,
    record: computed(() => {
      // A copy has values but no id. It counts as no record here, which leads to `create` and not
      // to `update`.
      const event = this.event();
      return event?.id ? (event as LearningModuleEventDetailsDTO) : undefined;
    }),
    // For a copy `event` is undefined, so the values come from the route data instead. For a
    // wholly new event both are undefined, and `toValue` falls back to the defaults.
    toValue: event => this.toValue(event ?? this.event()),
    merge: mergeEvents,
    // The cover may have to be uploaded first, so the body arrives as an observable. The event's
    // details are spread last and win where both parts have the same key.
    toBody: value =>
      this.basics
        .toRecord(value)
        .pipe(
          map(basics => ({ ...basics, ...toEventDetails(value) }) as Unsaved<LearningModuleEventDetailsDTO>),
        ),
    // Notes whether the event has started and the user's changes move it. A started event with
    // just a new title leaves the mark alone. `||=` keeps a mark once set, so a later read cannot
    // clear it.
    read: ({ id }) =>
      this.learningApi
        .getLearningModuleEventDetailUsingGET(id)
        .pipe(tap(({ started }) => (this.isMoveLost ||= !!started && isMoved(this.record.changes())))),
    update: ({ id }, event) => this.learningApi.updateLearningModuleEventUsingPUT(id, event),
    create: event => this.learningApi.createLearningModuleEventUsingPOST(event),
    // Looks for the event by its trimmed title and the title of its module, as there is no id to
    // ask for yet.
    find: ({ title, module }) =>
      this.learningApi.named.getLearningModuleEventsListUsingGET({
        eventTitle: title.trim(),
        moduleTitle: module.title,
      }),
  });
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    // Runs after the save and warns if `read` has found the move to be lost; otherwise the result
    // is plain `false`.
    saved: () => this.isMoveLost && this.notices.warning('event_begun_not_moved'),
    backTo: EVENTS,
  });

  protected readonly nameOf = ({ code, title }: EventModule) => codedTitle(code, title);
  protected readonly searchModules = (text: string): Observable<EventModule[]> =>
    this.learningApi.searchManagementLearningModulesUsingGET(text, 0, APP_CONSTANTS.pageSize);

  /** The user has moved an event that began meanwhile. */
  private isMoveLost = false;

  constructor() {
    effect(() => {
      // This read ties the effect to the route data. The state of a form control is not tracked,
      // so without it the effect would run just once.
      this.event();
      // The mark of a copy may have made its title too long, which has to show.
      const { title } = this.form.controls;
      if (title.hasError('maxlength')) {
        // `onlySelf` marks the title alone. The form around it stays pristine, as the user has not
        // typed anything yet.
        title.markAsDirty({ onlySelf: true });
      }
    });
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /** Only a conference elsewhere has an address, and must have one. */
  protected adaptConferenceUrl(): void {
    const { eventConferenceType, conferenceUrl } = this.form.controls;
    // A switch from "OTHERS" to "BBB" empties the address. With "OTHERS" the same value is set
    // again, which keeps the text but still runs the control's validators anew.
    conferenceUrl.setValue(eventConferenceType.value === 'OTHERS' ? conferenceUrl.value : '');
  }

  private toValue(event?: EditedEvent): Partial<EventValue> {
    // What a new event starts with, and what replaces "BBB" where that is not offered.
    const usual = this.offersBigBlueButton() ? 'BBB' : 'OTHERS';
    // A stored "BBB" passes through `usual`. With BigBlueButton switched off, a copy of such an
    // event becomes "OTHERS", while the event itself has an id, still gets the offer and stays
    // "BBB". The type is set after the spread of `toEventValue`, so it overrides one from there.
    const { eventConferenceType: stored = usual, conferenceUrl } = event ?? {};
    return {
      ...this.basics.valueOf(event),
      ...toEventValue(event),
      eventConferenceType: stored === 'BBB' ? usual : stored,
      conferenceUrl,
    };
  }
}
