import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatInputModule } from '@angular/material/input';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { selectCanManageNewsOrPostTeamNews } from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { routeData } from '@app/shared/layout/route-data';
import { ShareTargetComponent } from '@app/shared/pickers/share-target/share-target.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AudienceField } from '../../data/audience-field';
import { createSurveyForm, toSurveyUpdate } from '../data/survey-form';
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

  protected readonly survey = routeData<SurveyDTO | undefined>('survey')();
  protected readonly mayAskEverybody = inject(Store).selectSignal(selectCanManageNewsOrPostTeamNews);
  protected readonly maxTitleLength = APP_CONSTANTS.surveyTitleMaxLength;
  protected readonly form = createSurveyForm(this.survey);
  protected readonly audience = new AudienceField();
  protected readonly page = new FormPage({
    form: new FormGroup({ surveyDetail: this.form, shareTarget: this.audience.form }),
    save: () => {
      const update = toSurveyUpdate(this.form, this.audience.chosen());
      return this.survey
        ? this.surveysApi.updateSurveyUsingPOST(this.survey.id, update)
        : this.surveysApi.createSurveyUsingPOST(update);
    },
    success: this.survey ? 'save_successfully' : 'survey_create_success',
    backTo: '/management/surveys',
  });

  constructor() {
    if (this.survey) {
      this.audience.fill(this.survey.teams, this.survey.users);
    }
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }
}
