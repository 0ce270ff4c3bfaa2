/*
 * Edits the course that the route carries, or creates one when it carries none. The course fills
 * the controls through toValue, and on saving toBody turns their values back into the body of an
 * update or a creation. The record holds these conversions and the API calls, while the page runs
 * the save and ties a conflict to the code field. The question whether there are unsaved changes
 * is passed on to the page as well.
 */
import { HttpStatusCode } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningCourseDTO } from '@app/api/model/learning-course-dto';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { routeData } from '@app/shared/layout/route-data';
import { codeErrors } from '@app/shared/forms/code-errors';
import { formControl } from '@app/shared/forms/field/form-control';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { requiredText } from '@app/shared/forms/required-text';
import { mergeTargets } from '@app/shared/pickers/share-target/share-target-form';
import { map } from 'rxjs';
import { COURSES } from '../addresses';
import { toAudience, toTargets } from '../audience/audience';
import { AudienceFieldComponent } from '../audience/audience-field.component';
import { BasicFieldsComponent, BasicTexts } from '../forms/basic-fields.component';
import { BasicFields } from '../forms/basics';
import { LATEST_FIRST, originOf } from '../forms/origin';

const TEXTS: BasicTexts = {
  cover: 'course_cover',
  coverButton: 'add_game_logo',
  title: 'course_title',
  titleHint: 'create_title_for_course',
  about: 'about_course',
  aboutHint: 'describe_the_course',
};

/** Creates a course or edits one. */
@Component({
  selector: 'trelva-course-create-form',
  imports: [AudienceFieldComponent, BasicFieldsComponent, FormPageComponent, FormSimpleInputComponent],
  template: `
    @let fields = courseForm.controls;
    <trelva-form-page
      isSentByButtonOnly
      savingText="saving"
      [page]="page"
      [titleText]="course() ? 'edit_course' : 'create_course'"
      [submitText]="course() ? 'save' : 'create'"
    >
      <trelva-basic-fields [fields]="basics" [texts]="texts">
        <trelva-form-simple-input
          labelText="provider"
          placeholder="enter_the_provider_name"
          showAsterisk
          [inputField]="fields.provider"
          [errorTexts]="{ required: 'field_required' }"
        />
      </trelva-basic-fields>
      <trelva-form-simple-input
        labelText="course_id"
        placeholder="create_an_id_for_course"
        [inputField]="fields.code"
        [errorTexts]="codeErrors()"
      />
      <trelva-audience-field [control]="fields.audience" />
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CourseCreateFormComponent implements PageWithForm {
  private readonly learningApi = inject(LearningApiService);

  /**
   * Undefined means a new course: the page's title and the button's text switch on it, and toValue
   * copes with it.
   */
  protected readonly course = routeData<LearningCourseDTO | undefined>('course');
  protected readonly texts = TEXTS;
  protected readonly codeErrors = codeErrors('course');
  /**
   * Stays above the form, which spreads these controls in, so that the basic fields in the
   * template and the form work on the same instances.
   */
  protected readonly basics = new BasicFields();
  /**
   * The audience starts with empty lists instead of null, because toTargets goes through the teams
   * and users.
   */
  protected readonly courseForm = new FormGroup({
    ...this.basics.controls,
    provider: requiredText(),
    code: formControl(''),
    audience: formControl(toAudience(undefined)),
  });
  /**
   * Reads the form and the route's course, so it has to come after both fields.
   */
  private readonly record = new RecordForm({
    form: this.courseForm,
    record: this.course,
    // No inherited entries are passed here or in toBody, so a course's teams and users all count
    // as its own and none is marked as permanent.
    toValue: course => ({
      ...this.basics.valueOf(course),
      provider: course?.provider,
      code: course?.code,
      audience: toAudience(course?.targets),
    }),
    merge: fields({ audience: mergeTargets }),
    // Takes out the fields that the basics don't know and hands them the rest. Their record
    // arrives through an observable, so the body exists only once that emits.
    toBody: ({ provider, code, audience, ...value }) =>
      this.basics
        .toRecord(value)
        .pipe(map(basics => ({ ...basics, provider, code, targets: toTargets(audience) }))),
    read: ({ id }) => this.learningApi.getManagementLearningCourseDetailUsingGET(id),
    update: ({ id }, course) => this.learningApi.updateLearningCourseUsingPUT(id, course),
    create: course => this.learningApi.createLearningCourseUsingPOST(course),
    // Searches by title, since a course that is being created has no id yet to read it by.
    find: ({ title }) =>
      this.learningApi.named.getManagementLearningCourseListUsingGET({ title, ...LATEST_FIRST }),
    origin: originOf,
  });
  /**
   * A conflict from the server appears as 'duplicate' on the code field, whose error texts come
   * from codeErrors, instead of as a failure of the whole form.
   */
  protected readonly page = new FormPage({
    form: this.courseForm,
    save: () => this.record.save(),
    fieldErrors: { [HttpStatusCode.Conflict]: [this.courseForm.controls.code, 'duplicate'] },
    backTo: COURSES,
  });

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }
}
