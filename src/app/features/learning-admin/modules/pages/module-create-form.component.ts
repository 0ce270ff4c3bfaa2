/*
 * Lets the user create a module or edit its details, depending on whether the route brings one.
 * RecordForm converts between the server's module and the form's values and knows the calls to
 * read, update, create and find it; FormPage saves through it and ties a server error to a field.
 * The field initializers depend on their order: the basic fields come first, the form takes over
 * their controls, the record needs the form, and the page needs both. The unsaved-changes guard
 * gets its answer from the page object.
 */
import { HttpStatusCode } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { fields } from '@app/shared/forms/record/merge';
import { RecordForm } from '@app/shared/forms/record/record-form';
import { mergeTargets } from '@app/shared/pickers/share-target/share-target-form';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { codeErrors } from '@app/shared/forms/code-errors';
import { formControl } from '@app/shared/forms/field/form-control';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { MODULES } from '../../addresses';
import { inheritedIn, toAudience, toTargets } from '../../audience/audience';
import { AudienceFieldComponent } from '../../audience/audience-field.component';
import { BasicFieldsComponent, BasicTexts } from '../../forms/basic-fields.component';
import { BasicFields } from '../../forms/basics';
import { LATEST_FIRST, originOf } from '../../forms/origin';
import { UserChoiceComponent } from '../../forms/user-choice.component';
import { codedTitle } from '../../status/batch-status';

/**
 * The course without undefined, since the form control uses null for no choice.
 */
type Course = NonNullable<LearningModuleDTO['courseDTO']>;

const TEXTS: BasicTexts = {
  cover: 'module_cover',
  coverButton: 'change_image',
  title: 'module_title',
  titleHint: 'create_title_for_module',
  about: 'about_module',
  aboutHint: 'describe_the_module',
};

/** Creates a module or edits its details; its structure has a page of its own. */
@Component({
  selector: 'trelva-module-create-form',
  imports: [
    AudienceFieldComponent,
    BasicFieldsComponent,
    FormPageComponent,
    FormSimpleInputComponent,
    MatButton,
    RouterLink,
    SingleChoiceComponent,
    SvgIconComponent,
    TranslatePipe,
    UserChoiceComponent,
  ],
  templateUrl: './module-create-form.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleCreateFormComponent implements PageWithForm {
  private readonly learningApi = inject(LearningApiService);

  protected readonly module = routeData<LearningModuleDTO | undefined>('module');
  /**
   * Worked out anew when the route's module changes; without a module it is computed from
   * undefined.
   */
  protected readonly inherited = computed(() => inheritedIn(this.module()?.targets));
  protected readonly texts = TEXTS;
  protected readonly codeErrors = codeErrors('module');
  protected readonly basics = new BasicFields();
  /**
   * The controls of the basic fields are spread in, not copied, so this form and the basics object
   * work on the same instances. A name used again below would replace one of them in this form
   * only.
   */
  protected readonly moduleForm = new FormGroup({
    ...this.basics.controls,
    code: formControl(''),
    courseDTO: new FormControl<Course | null>(null),
    trainer: new FormControl<UserProfileDTO | null>(null),
    audience: formControl(toAudience(undefined)),
  });
  private readonly record = new RecordForm({
    form: this.moduleForm,
    record: this.module,
    // Turns a module into form values and has to cope with there being none, hence the optional
    // access throughout. The inherited part of the audience is derived from the same targets.
    toValue: module => ({
      ...this.basics.valueOf(module),
      code: module?.code,
      courseDTO: module?.courseDTO,
      trainer: module?.trainer,
      audience: toAudience(module?.targets, inheritedIn(module?.targets)),
    }),
    merge: fields({ audience: mergeTargets }),
    // The way back from the form to the server. Four fields are handled here and the rest goes to
    // the basic fields, so a new control that is not a basic one has to be taken out here as well,
    // or it ends up in their conversion. An empty course or trainer turns from null into
    // undefined, which JSON leaves out. The body is an observable because the basic fields deliver
    // theirs that way.
    toBody: ({ code, courseDTO, trainer, audience, ...value }) =>
      this.basics.toRecord(value).pipe(
        map(basics => ({
          ...basics,
          code,
          courseDTO: courseDTO ?? undefined,
          trainer: trainer ?? undefined,
          targets: toTargets(audience),
        })),
      ),
    read: ({ id }) => this.learningApi.getManagementLearningModuleDetailUsingGET(id),
    update: ({ id }, module) => this.learningApi.updateLearningModuleUsingPUT(id, module),
    create: module => this.learningApi.createLearningModuleUsingPOST(module),
    // Looks modules up by title, which the list operation takes under the name moduleTitle.
    find: ({ title: moduleTitle }) =>
      this.learningApi.named.getManagementLearningModuleListUsingGET({ moduleTitle, ...LATEST_FIRST }),
    origin: originOf,
  });
  /**
   * A conflict, status 409, is tied to the code field as a duplicate error, so the user sees which
   * value to change.
   */
  protected readonly page = new FormPage({
    form: this.moduleForm,
    save: () => this.record.save(),
    fieldErrors: { [HttpStatusCode.Conflict]: [this.moduleForm.controls.code, 'duplicate'] },
    backTo: MODULES,
  });

  protected readonly nameOf = ({ code, title }: Course) => codedTitle(code, title);
  /**
   * An arrow function, so that it keeps its this when it is handed on as a value. It asks for page
   * 0 only: courses beyond the first pageSize matches are reached by a more exact search text.
   */
  protected readonly searchCourses = (text: string): Observable<Course[]> =>
    this.learningApi.searchManagementLearningCourseUsingGET(text, 0, APP_CONSTANTS.pageSize);

  /**
   * The routes for creating and editing have a guard that relies on this method before the user
   * leaves.
   */
  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }
}
