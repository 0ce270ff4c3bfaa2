/*
 * Lets people add, copy, remove and reorder the questions in a form array that belongs to the
 * parent. New questions and copies both go through `insert`, which also moves the keyboard to
 * them, whereas a dragged question keeps its form and takes no focus. Every change marks the array
 * as dirty first, since Angular doesn't do so for changes made by code.
 */
import { CdkDrag, CdkDragDrop, CdkDropList } from '@angular/cdk/drag-drop';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormArray, ReactiveFormsModule } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatInputModule } from '@angular/material/input';
import { MatSelectModule } from '@angular/material/select';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { ReorderHandleComponent } from '@app/shared/lists/reorder/reorder-handle.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { QUESTION_TYPES, QuestionForm, generateQuestion } from '../data/survey-form';
import { injectFocusNewField } from './focus-new-field';
import { SurveysChoicesQuestionComponent } from './surveys-choices-question.component';
import { SurveysScaleQuestionComponent } from './surveys-scale-question.component';

/** The questions of a survey that is being written, in their order. */
@Component({
  selector: 'trelva-surveys-questions',
  imports: [
    CdkDrag,
    CdkDropList,
    FormSimpleInputComponent,
    KeepFocusDirective,
    MatButton,
    MatCheckbox,
    MatIconButton,
    MatInputModule,
    MatSelectModule,
    ReactiveFormsModule,
    ReorderHandleComponent,
    SurveysChoicesQuestionComponent,
    SurveysScaleQuestionComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './surveys-questions.component.html',
  styleUrl: './surveys-questions.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SurveysQuestionsComponent {
  /**
   * The index of a question is used as the position among the matches, so this selector has to fit
   * exactly one field in each question.
   */
  private readonly focusQuestion = injectFocusNewField('.text input');

  readonly questions = input.required<FormArray<QuestionForm>>();

  protected readonly types = QUESTION_TYPES;
  /**
   * The list is copied because the array changes its own in place, which a signal comparing
   * references wouldn't notice.
   */
  protected readonly forms = controlSignal(this.questions, ({ controls }) => [...controls]);

  protected add(): void {
    this.insert(this.questions().length, generateQuestion());
  }

  /**
   * The copy is built from the raw value, which includes disabled controls, and takes the place of
   * the original, which moves down by one: copying the first of A, B gives copy, A, B.
   */
  protected duplicate(index: number): void {
    this.insert(index, generateQuestion(this.questions().at(index).getRawValue()));
  }

  protected remove(index: number): void {
    this.questions().markAsDirty();
    this.questions().removeAt(index);
  }

  /**
   * The index of the drop counts without the dragged question, so removing comes before inserting.
   * Moving A in A, B, C from 0 to 2 leaves B, C and then gives B, C, A. A drop on the old place
   * changes nothing and leaves the form clean.
   */
  protected move({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    if (previousIndex !== currentIndex) {
      const question = this.questions().at(previousIndex);
      this.remove(previousIndex);
      this.questions().insert(currentIndex, question);
    }
  }

  private insert(index: number, question: QuestionForm): void {
    this.questions().markAsDirty();
    this.questions().insert(index, question);
    this.focusQuestion(index);
  }
}
