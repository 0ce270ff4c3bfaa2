/*
 * Shows one survey, from an input or from the route, and builds a form field for each of its
 * questions. An effect refills the shared form array whenever the survey changes, then either
 * disables it for reading or ties it to a draft. FormPage calls submit, and the boolean that comes
 * back decides between a notice of success and the page for completed surveys. Drafts connect both
 * halves: leaving keeps one, while cancelling or a successful submission gives it up.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { AbstractControl, FormArray } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { Router, RouterLink } from '@angular/router';
import { SurveyDTO } from '@app/api/model/survey-dto';
import { SurveysApiService } from '@app/api/surveys/surveys-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { isForbidden, isGone } from '@app/core/util/error-code';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { askSchedule } from '@app/shared/posts/news-schedule-post-dialog/ask-schedule';
import { SurveyStatusService, whyNotPublished } from '@app/shared/posts/survey-status.service';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, catchError, map, of, switchMap, tap, throwError } from 'rxjs';
import { TextKey } from '@app/core/language/text-key';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { routeData } from '@app/shared/layout/route-data';
import { SurveyField, createSurveyField, toSurveyAnswer } from '../data/survey-form';
import { NewsSurveyFreeTextComponent } from '../ui/survey-answers/news-survey-free-text.component';
import { NewsSurveyLinearScaleComponent } from '../ui/survey-answers/news-survey-linear-scale.component';
import { NewsSurveyMultipleChoiceComponent } from '../ui/survey-answers/news-survey-multiple-choice.component';
import { NewsSurveySingleChoiceComponent } from '../ui/survey-answers/news-survey-single-choice.component';
import { NewsSurveySpecificDateComponent } from '../ui/survey-answers/news-survey-specific-date.component';

/**
 * Both the effect and submit name the draft through this, so they must agree. The id keeps surveys
 * apart: survey 9 has the draft "survey 9".
 */
const draftOf = (surveyId: number) => `survey ${surveyId}`;

/** A survey with its questions: to fill out, or in the management area to look at and publish. */
@Component({
  selector: 'trelva-news-survey-page',
  imports: [
    AsyncClickDirective,
    AvatarComponent,
    BackButtonComponent,
    MatButton,
    MatIconButton,
    NewsSurveyFreeTextComponent,
    NewsSurveyLinearScaleComponent,
    NewsSurveyMultipleChoiceComponent,
    NewsSurveySingleChoiceComponent,
    NewsSurveySpecificDateComponent,
    ReadMoreComponent,
    RouterLink,
    SvgIconComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
  ],
  templateUrl: './news-survey-page.component.html',
  styleUrl: './news-survey-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsSurveyPageComponent {
  private readonly api = inject(SurveysApiService);
  private readonly status = inject(SurveyStatusService);
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly resolved = routeData<SurveyDTO | undefined>('survey');

  /** A survey that another page shows inside itself, only to read. */
  readonly surveyDetail = input<SurveyDTO>();

  /**
   * Read once, while the component is created, and it doesn't follow later navigations. It must
   * stay above page, whose backTo needs it during initialization.
   */
  protected readonly isPreview = inject(Router).url.startsWith('/management/surveys/preview');
  protected readonly characterLimit = APP_CONSTANTS.characterLimit;
  /**
   * A survey passed in by another page wins over the one of the route.
   */
  protected readonly survey = computed(() => this.surveyDetail() ?? this.resolved());
  /**
   * A LIVE survey can still be edited but not published again; with INACTIVE, both this and
   * isPublishAllowed are false.
   */
  protected readonly isEditAllowed = computed(() => this.hasStatus('DRAFT', 'SCHEDULED', 'LIVE'));
  protected readonly isPublishAllowed = computed(() => this.hasStatus('DRAFT', 'SCHEDULED'));

  /**
   * Holds the same controls as answers, in the same order: the fields are what is turned into the
   * request, the array is what FormPage and the drafts work with.
   */
  protected readonly fields = signal<SurveyField[]>([]);
  private readonly answers = new FormArray<AbstractControl>([]);
  protected readonly page = new FormPage({
    form: this.answers,
    save: () => this.submit(),
    error: failure => (isGone(failure) ? 'content_withdrawn' : 'server_error'),
    // The value is what submit emits: true when the saved answers are from this page, false when
    // they came from elsewhere. In the second case there is no text here, and saved opens the
    // completed page instead.
    success: isOwn => (isOwn ? 'survey_submit_success' : undefined),
    saved: isOwn => {
      if (!isOwn) {
        this.showCompleted();
      }
    },
    backTo: this.isPreview ? '/management/surveys' : '/home',
  });

  /** The survey that was sent without an answer, and so perhaps is saved. */
  private unansweredId?: number;

  constructor() {
    // Runs again when the same component gets another survey, as from survey 9 to 8. The cleanup
    // of the previous run comes first, so the old draft is released before the array loses its
    // answers.
    effect(onCleanup => {
      const survey = this.survey();
      if (!survey) {
        return;
      }
      const fields = survey.questions.map(createSurveyField);
      // The array is emptied and refilled, not replaced, because FormPage was given this very
      // instance.
      this.answers.clear();
      fields.forEach(({ control }) => this.answers.push(control));
      // The array outlives the survey. Without this, a dirty mark from the previous one would make
      // blank answers count as a draft.
      this.answers.markAsPristine();
      this.fields.set(fields);
      // Returns before any draft is set up, so a survey that is only looked at neither restores
      // nor stores answers.
      if (this.isPreview || this.surveyDetail()) {
        this.answers.disable();
        return;
      }
      const draftName = draftOf(survey.id);
      // Untouched answers yield undefined, so merely opening a survey leaves no draft. Cancelling
      // relies on this too.
      const draft = this.drafts.keep(draftName, () => (this.answers.dirty ? this.answers.value : undefined));
      if (draft) {
        // Setting values from code doesn't mark controls as dirty. Without the second call,
        // restored answers would count as untouched and be lost on the next way out.
        this.answers.patchValue(draft);
        this.answers.markAsDirty();
      }
      // Nobody is asked on the way out, so nothing is lost by it.
      onCleanup(() => this.drafts.release(draftName, true));
    });
  }

  protected readonly whyNotPublished = whyNotPublished;
  /**
   * The page is left only once the request has succeeded; a failure passes to the caller and the
   * page stays.
   */
  protected readonly publish = () =>
    this.status.publish(this.surveyId).pipe(tap(() => this.leave('survey_publish_success')));

  /**
   * Hands the earlier date to the dialog as its starting point. The request is sent only when a
   * date comes back.
   */
  protected readonly schedule = () =>
    askSchedule(this.dialogs, 'survey', this.survey()?.goLiveDate).pipe(
      switchMap(date => this.status.schedule(this.surveyId, date)),
      tap(() => this.leave('survey_scheduled_notification')),
    );

  /** Unlike the other ways out, it gives the answers up. */
  protected cancel(): void {
    // Has to happen before leaving: the draft is taken from dirty answers only.
    this.answers.markAsPristine();
    this.page.goBack();
  }

  private get surveyId(): number {
    return this.survey()?.id ?? 0;
  }

  /**
   * Tells whether the answers that the server has are those of this page. Nobody can submit twice: after a lost
   * answer, a second try is refused for good, and so is the first one when the survey was answered in another tab.
   */
  private submit(): Observable<boolean> {
    // Taken once at the start, because the page may show another survey by the time the reply
    // arrives. The comparison and the release of the draft must concern the survey that was sent.
    const { surveyId } = this;
    return this.api.submitUsingPOST(surveyId, { answers: this.fields().map(toSurveyAnswer) }).pipe(
      map(() => true),
      catchError((failure: unknown) => {
        // A refusal is a clear no. After any other failure the answers may have been saved, so the
        // id is remembered for the next try.
        if (!isForbidden(failure)) {
          this.unansweredId = surveyId;
        }
        // Asks the server what it has. If the survey counts as submitted, the result is true only
        // after an unanswered try for the same id: a lost reply followed by a refusal gives true,
        // a refusal alone gives false. If it isn't submitted, the first failure is passed on. It
        // is also passed on when the lookup fails, unless that shows the survey to be gone.
        return this.api.getDetailsUsingGET1(surveyId).pipe(
          catchError((reason: unknown) => throwError(() => (isGone(reason) ? reason : failure))),
          switchMap(({ submitted }) =>
            submitted ? of(this.unansweredId === surveyId) : throwError(() => failure),
          ),
        );
      }),
      // Whoever has left meanwhile has left a draft.
      tap(() => this.drafts.release(draftOf(surveyId), false)),
    );
  }

  private showCompleted(): void {
    this.page.leaveFor('/home/completed-survey');
  }

  private hasStatus(...wanted: SurveyDTO['status'][]): boolean {
    // Reading the signal here makes the computed values that call this follow the survey. Without
    // a survey the answer is false.
    const survey = this.survey();
    return !!survey && wanted.includes(survey.status);
  }

  private leave(message: TextKey): void {
    this.notices.success(message);
    this.page.goBack();
  }
}
