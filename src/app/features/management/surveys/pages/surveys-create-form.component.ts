/*
 * Binds the survey form to a record and a page. The route supplies the survey, or nothing for a
 * new one; RecordForm gets the functions that translate, merge, read and write it, and FormPage
 * those that save and report. While saving an existing survey, update looks at its stored status,
 * decides what may be sent and sets isTooLate and isOver. The page's callbacks read these flags
 * later to choose their messages.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatInputModule } from '@angular/material/input';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveyUpdateDTO } from '@app/api/model/survey-update-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { selectCanManageNewsOrPostTeamNews } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { isSame } from '@app/core/util/is-same';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { notSaved } from '@app/shared/forms/not-saved';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { routeData } from '@app/shared/layout/route-data';
import { ShareTargetComponent } from '@app/shared/pickers/share-target/share-target.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, of } from 'rxjs';
import { AudienceField } from '../../data/audience-field';
import {
  createSurveyForm,
  lockQuestions,
  mergeSurveys,
  toLiveUpdate,
  toSurveyUpdate,
  toSurveyValue,
} from '../data/survey-form';
import { SurveysQuestionsComponent } from '../ui/surveys-questions.component';

/** Writes a survey or changes one. Publishing it is a step of its own, in the list. */
@Component({
  selector: 'trelva-surveys-create-form',
  imports: [
    FormControlErrorComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    FormSimpleTextAreaComponent,
    MatCheckbox,
    MatInputModule,
    ReactiveFormsModule,
    ShareTargetComponent,
    SurveysQuestionsComponent,
    TranslatePipe,
  ],
  templateUrl: './surveys-create-form.component.html',
  styles: `
    .duration {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 6px;

      mat-form-field {
        width: 76px;
      }

      trelva-form-control-error {
        flex-basis: 100%;
      }
    }

    .duration,
    .details {
      margin-block-end: 8px;
      padding-inline-start: 33px;
    }

    mat-checkbox {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SurveysCreateFormComponent implements PageWithForm {
  private readonly surveysApi = inject(SurveysApiService);
  private readonly notices = inject(SnackBarNotificationService);

  /**
   * Undefined means that a new survey is being written.
   */
  protected readonly survey = routeData<SurveyDTO | undefined>('survey');
  protected readonly isLive = signal(false);
  protected readonly mayAskEverybody = inject(Store).selectSignal(selectCanManageNewsOrPostTeamNews);
  protected readonly maxTitleLength = APP_CONSTANTS.surveyTitleMaxLength;
  protected readonly audience = new AudienceField();
  protected readonly form = createSurveyForm(this.audience.form);
  /**
   * The form and the survey signal must exist before this, since fields are initialised in the
   * order they are written.
   */
  private readonly record = new RecordForm({
    form: this.form,
    record: this.survey,
    // A new survey brings no values of its own, so it adds nothing to the defaults from
    // createSurveyForm.
    toValue: survey => (survey ? toSurveyValue(survey) : {}),
    merge: mergeSurveys,
    // The body is ready at once, but is wrapped because an observable is expected here.
    toBody: value => of(toSurveyUpdate(value)),
    read: ({ id }) => this.surveysApi.getSurveyUsingGET(id),
    update: (stored, update) => this.update(stored, update),
    create: survey => this.surveysApi.createSurveyUsingPOST(survey),
    // Asks for the first page alone, newest first, where a survey created a moment ago stands near
    // the top.
    find: () => this.surveysApi.searchSurveysUsingGET('CREATION_DATE_DESC', 0, APP_CONSTANTS.pageSize),
    origin: ({ author, creationDate }) => ({ by: author.id, at: creationDate }),
  });
  /** The questions were changed here, but somebody has published them meanwhile. */
  private isTooLate = false;
  /**
   * Tells that the survey was found INACTIVE when it was about to be updated. It matters only if
   * that request fails.
   */
  private isOver = false;
  protected readonly page = new FormPage({
    form: this.form,
    save: () => this.record.save(),
    // A save that had to leave changes out reports no success: the warning below takes its place.
    // Otherwise the text depends on whether the route brought a survey.
    success: () =>
      this.isTooLate ? undefined : this.survey() ? 'save_successfully' : 'survey_create_success',
    error: failure => (this.isOver ? 'survey_unpublished' : notSaved(failure)),
    saved: () => {
      if (this.isTooLate) {
        this.notices.warning('survey_editing_live_survey_warning');
      }
    },
    backTo: '/management/surveys',
  });

  constructor() {
    // A survey that is live from the start is locked before anyone can type. One that goes live
    // later is noticed in update.
    if (this.survey()?.status === 'LIVE') {
      this.lock();
    }
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  /**
   * Can run again at a later save without further effect.
   */
  private lock(): void {
    this.isLive.set(true);
    lockQuestions(this.form);
  }

  /**
   * Receives the survey as stored and the body made from the form. Unless the survey is live, the
   * body goes out whole, even for an INACTIVE one, where the flag merely picks the text for a
   * failure.
   */
  private update(stored: SurveyDTO, update: SurveyUpdateDTO): Observable<unknown> {
    this.isOver = stored.status === 'INACTIVE';
    if (stored.status !== 'LIVE') {
      return this.surveysApi.updateSurveyUsingPOST(stored.id, update);
    }
    // The page may have been opened on a draft, so the lock is set here as well.
    this.lock();
    const allowed = toLiveUpdate(update, stored);
    // The two bodies can differ just in the questions and the anonymity, which toLiveUpdate takes
    // from the stored survey. A changed title alone leaves them equal; a reworded question
    // doesn't, and the warning follows.
    this.isTooLate = !isSame(allowed, update);
    // JSON leaves out a key that is undefined, so the anonymity isn't sent at all. This has to
    // wait until after the comparison, which needs the real value.
    return this.surveysApi.updateSurveyUsingPOST(stored.id, { ...allowed, isAnonymousSurvey: undefined });
  }
}
