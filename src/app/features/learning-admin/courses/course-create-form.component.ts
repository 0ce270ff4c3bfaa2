import { HttpStatusCode } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningCourseDTO } from '@app/api/model/learning-course-dto';
import { Unsaved } from '@app/api/model/unsaved';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { routeData } from '@app/shared/layout/route-data';
import { codeErrors } from '@app/shared/forms/code-errors';
import { fillUnchanged } from '@app/shared/forms/field/fill-unchanged';
import { formControl } from '@app/shared/forms/field/form-control';
import { requiredText } from '@app/shared/forms/required-text';
import { firstValueFrom, from } from 'rxjs';
import { COURSES } from '../addresses';
import { toAudience, toTargets } from '../audience/audience';
import { AudienceFieldComponent } from '../audience/audience-field.component';
import { BasicFieldsComponent, BasicTexts } from '../forms/basic-fields.component';
import { BasicFields, fillWith } from '../forms/basics';
import { learningCreation } from '../forms/learning-creation';
import { notSaved } from '../forms/not-saved';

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

  protected readonly course = routeData<LearningCourseDTO | undefined>('course');
  protected readonly texts = TEXTS;
  protected readonly codeErrors = codeErrors('course');
  protected readonly basics = new BasicFields();
  protected readonly courseForm = new FormGroup({
    ...this.basics.controls,
    provider: requiredText(),
    code: formControl(''),
    audience: formControl(toAudience(undefined)),
  });
  protected readonly page = new FormPage({
    form: this.courseForm,
    save: () => from(this.send()),
    fieldErrors: { [HttpStatusCode.Conflict]: [this.courseForm.controls.code, 'duplicate'] },
    error: notSaved,
    backTo: COURSES,
  });

  private readonly creation = learningCreation(
    (course: Unsaved<LearningCourseDTO>) => this.learningApi.createLearningCourseUsingPOST(course),
    (title, order) => this.learningApi.named.getManagementLearningCourseListUsingGET({ title, ...order }),
  );

  constructor() {
    fillWith(this.course, course => this.fill(course));
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  private fill(course?: LearningCourseDTO): void {
    fillUnchanged(this.courseForm, {
      ...this.basics.valueOf(course),
      provider: course?.provider,
      code: course?.code,
      audience: toAudience(course?.targets),
    });
  }

  /** A course is sent whole, on top of what a colleague has changed meanwhile. */
  private async send(): Promise<unknown> {
    const opened = this.course();
    if (opened) {
      this.fill(await firstValueFrom(this.learningApi.getManagementLearningCourseDetailUsingGET(opened.id)));
    }
    const basics = await firstValueFrom(this.basics.toRecord());
    const { provider, code, audience } = this.courseForm.getRawValue();
    const record = { ...basics, provider, code, targets: toTargets(audience) };
    const course = opened ?? (await this.creation.findSent());
    return course
      ? firstValueFrom(this.learningApi.updateLearningCourseUsingPUT(course.id, record))
      : this.creation.create(record);
  }
}
