/*
 * Edits a scenario made of an introduction video, a question and answers with a video each, and
 * saves it as a whole. Videos are held in the form either as stored media or as newly picked
 * files, and uploadVideos turns both into media ids for the request. Submit uploads first, then
 * reads the stored scenario, merges it into the form through takeOver, and builds the request from
 * the merged form. The versions field carries the baseline for that merge from one attempt to the
 * next.
 */
import { HttpErrorResponse, HttpStatusCode } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, OnInit, inject, input, output, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MediaApiService } from '@app/api/media/media-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { ScenarioBasedLearningContentDTO } from '@app/api/model/scenario-based-learning-content-dto';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { isSame } from '@app/core/util/is-same';
import { uploadOnce } from '@app/shared/files/upload-media-if-needed';
import { notSaved } from '@app/shared/forms/not-saved';
import { fields, forgetRefused, mergeTries } from '@app/shared/forms/record/merge';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { QuizManagementApiService } from '@app/core/rest/quiz-management-api.service';
import { FileUploadFormComponent } from '../media/file-upload-form.component';
import { AppConfig } from '@app/core/util/app-config';
import { firstValueFrom } from 'rxjs';
import { VIDEO_TYPES } from '../items/game-item';
import { GamesEditButtonsComponent } from '../wizard/games-edit-buttons.component';
import { Saving } from '../wizard/saving';

/**
 * A File is a new pick that still has to be uploaded, a MediaDTO is already stored, and null means
 * no video has been chosen.
 */
type Video = MediaDTO | File | null;
interface Answer {
  answer?: string;
  isCorrect?: boolean;
  video?: Video;
}
interface Scenario {
  question?: string;
  introductionVideo?: Video;
  answers?: Answer[];
}

const { BadRequest, PayloadTooLarge, UnprocessableEntity, UnsupportedMediaType } = HttpStatusCode;
/**
 * Typed as plain numbers so that includes accepts the numeric status of an HTTP error.
 */
const REFUSED_UPLOAD: number[] = [BadRequest, PayloadTooLarge, UnprocessableEntity, UnsupportedMediaType];

const textField = (text = '') =>
  new FormControl(text, { nonNullable: true, validators: Validators.required });
/**
 * Media without an id becomes null, so the required check fails for it. For example, { mediaUUID:
 * '' } gives an empty, invalid field, while a File is kept although it has no id yet.
 */
const videoField = (video: Video = null) =>
  new FormControl<Video>(video instanceof File || video?.mediaUUID ? video : null, Validators.required);
const answerRow = ({ answer, isCorrect = false, video }: Answer) =>
  new FormGroup({
    answer: textField(answer),
    isCorrect: new FormControl(isCorrect, { nonNullable: true }),
    video: videoField(video),
  });

const mergeScenarios = fields<Scenario>();

/** The content step of a scenario video: an introduction, a question, and two to four answers with a video each. */
@Component({
  selector: 'trelva-games-edit-content-vr',
  imports: [
    FileUploadFormComponent,
    FormSimpleInputComponent,
    GamesEditButtonsComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatIconButton,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './games-edit-content-vr.component.html',
  styleUrls: ['../step.scss', './games-edit-content-vr.component.scss'],
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GamesEditContentVrComponent implements OnInit {
  private readonly api = inject(QuizManagementApiService);
  private readonly media = inject(MediaApiService);

  readonly gameId = input.required<number>();
  readonly existingContent = input<Partial<ScenarioBasedLearningContentDTO>>();
  readonly isDraftState = input(true);

  readonly wizardProgress = output<boolean>();

  protected readonly accept = VIDEO_TYPES;
  protected readonly errors = { required: 'field_required' };
  protected readonly saving = new Saving();
  protected readonly isUploading = signal(false);
  /**
   * A new scenario starts with one right and one wrong answer. Only the rows built here have a
   * fixed order; fill replaces them with whatever rows it is given.
   */
  readonly form = new FormGroup({
    introductionVideo: videoField(),
    question: textField(),
    answers: new FormArray([answerRow({ isCorrect: true }), answerRow({})]),
  });
  protected readonly isInvalid = controlSignal(
    () => this.form,
    ({ invalid }) => invalid,
  );

  /** What the form held before the user changed it, and what may have been sent since. */
  private versions: readonly [opened: Scenario, sent?: Scenario] = [this.form.getRawValue()];

  /**
   * The order matters. fill creates new controls, which start enabled, so disabling must come
   * after it. Both steps emit value changes, so subscribing last keeps the form from being marked
   * as changed just by opening it.
   */
  ngOnInit(): void {
    const existing = this.existingContent();
    if (existing?.question) {
      this.fill(existing);
      // Taken from the form rather than the input, so defaults such as '' for a missing text or
      // null for a missing video are part of the baseline.
      this.versions = [this.form.getRawValue()];
    }
    if (!this.isDraftState()) {
      this.form.disable();
    }
    // Videos and rows are not typed, so nothing else marks them as changes.
    this.form.valueChanges.subscribe(() => this.form.markAsDirty());
  }

  protected addAnswer(): void {
    // The new row has an empty required text and video, so the form is invalid until both are
    // filled in.
    this.form.controls.answers.push(answerRow({}));
  }

  /** Which of the wrong answers this row is, from 1. */
  protected wrongNumber(row: number): number {
    // Counts the wrong answers up to and including this row. With rows right, wrong, wrong, row 2
    // looks at all three and gives 2. A right answer in row 0 gives 0.
    const upToRow = this.form.controls.answers.getRawValue().slice(0, row + 1);
    return upToRow.filter(({ isCorrect }) => !isCorrect).length;
  }

  protected async submit(): Promise<void> {
    // Whatever is refused of an upload is the video; of the scenario, only what the server says is.
    let refusals = REFUSED_UPLOAD;
    const save = async (left: AbortSignal) => {
      // What others save while the videos are uploaded counts, too.
      await this.uploadVideos();
      // From here on, a 400, 413 or 422 is no longer reported as a bad video format; only a 415
      // is. failureText reads this variable when it is called, so it sees the stage the run had
      // reached.
      refusals = [UnsupportedMediaType];
      this.takeOver(await this.api.getContentUsingGET(this.gameId()));
      // Run again because the merge may have changed the form; this result, not the first one, is
      // what gets sent.
      const scenario = await this.uploadVideos();
      // Last point at which an abort still keeps the scenario from being sent.
      left.throwIfAborted();
      await this.api
        .replaceContentUsingPOST(this.gameId(), scenario)
        .catch(forgetRefused(() => (this.versions = [this.versions[0]])));
      // After a successful save the form itself is the new baseline, with no attempt left open.
      this.versions = [this.form.getRawValue()];
      this.form.markAsPristine();
    };
    const failureText = (error: unknown) =>
      error instanceof HttpErrorResponse && refusals.includes(error.status)
        ? 'uploaded_video_format_invalid'
        : notSaved(error);
    if (this.form.valid && (await this.saving.run(save, failureText))) {
      this.wizardProgress.emit(true);
    }
  }

  /**
   * Replaces the controls instead of patching them, because the number of answer rows may differ.
   * The group stays the same object, so subscriptions to it keep working.
   */
  private fill({ question, introductionVideo, answers = [] }: Scenario): void {
    this.form.setControl('introductionVideo', videoField(introductionVideo));
    this.form.setControl('question', textField(question));
    this.form.setControl('answers', new FormArray(answers.map(answerRow)));
  }

  /** A scenario is sent whole, on top of what a colleague has changed meanwhile. A new one isn't stored yet. */
  private takeOver(stored: Scenario): void {
    if (!stored.question) {
      return;
    }
    const edited = this.form.getRawValue();
    // Without an earlier attempt, the opened version stands in for the sent one.
    const [opened, sent = opened] = this.versions;
    const merged = mergeTries(mergeScenarios, [opened, sent, edited], stored);
    // Equal values leave the existing controls in place, as fill would replace all of them.
    if (!isSame(merged, edited)) {
      this.fill(merged);
    }
    // Recorded before the request goes out, so if its outcome stays unknown, the next attempt can
    // compare the stored scenario with what was sent.
    this.versions = [stored, this.form.getRawValue()];
  }

  /**
   * Returns the scenario with each video reduced to its media id, or '' if it has none. The form
   * is left as it is, so picked files stay in it as files. Uploads run side by side, results keep
   * the order of the answers, and the first failure rejects the whole call.
   */
  private async uploadVideos(): Promise<ScenarioBasedLearningContentDTO> {
    const { question, ...value } = this.form.getRawValue();
    const upload = (video: File) => firstValueFrom(uploadOnce(this.media, video));
    const store = async (video: Video) => ({
      mediaUUID: (video instanceof File ? await upload(video) : video)?.mediaUUID ?? '',
    });
    // The indicator appears only if the uploads outlast the delay. Clearing the timer in finally
    // keeps it from switching the indicator on after a quick or failed upload.
    const delay = setTimeout(() => this.isUploading.set(true), AppConfig.loadingIndicatorDelay);
    try {
      const [introductionVideo, answers] = await Promise.all([
        store(value.introductionVideo),
        Promise.all(value.answers.map(async answer => ({ ...answer, video: await store(answer.video) }))),
      ]);
      return { introductionVideo, question, answers };
    } finally {
      clearTimeout(delay);
      this.isUploading.set(false);
    }
  }
}
