import { HttpStatusCode } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { Unsaved } from '@app/api/model/unsaved';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { codeErrors } from '@app/shared/forms/code-errors';
import { fillUnchanged } from '@app/shared/forms/field/fill-unchanged';
import { formControl } from '@app/shared/forms/field/form-control';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, firstValueFrom, from } from 'rxjs';
import { MODULES } from '../../addresses';
import { inheritedIn, toAudience, toTargets } from '../../audience/audience';
import { AudienceFieldComponent } from '../../audience/audience-field.component';
import { BasicFieldsComponent, BasicTexts } from '../../forms/basic-fields.component';
import { BasicFields, fillWith } from '../../forms/basics';
import { learningCreation } from '../../forms/learning-creation';
import { UserChoiceComponent } from '../../forms/user-choice.component';
import { codedTitle } from '../../status/batch-status';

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
  protected readonly inherited = linkedSignal(() => inheritedIn(this.module()?.targets));
  protected readonly texts = TEXTS;
  protected readonly codeErrors = codeErrors('module');
  protected readonly basics = new BasicFields();
  protected readonly moduleForm = new FormGroup({
    ...this.basics.controls,
    code: formControl(''),
    courseDTO: new FormControl<Course | null>(null),
    trainer: new FormControl<UserProfileDTO | null>(null),
    audience: formControl(toAudience(undefined)),
  });
  protected readonly page = new FormPage({
    form: this.moduleForm,
    save: () => from(this.send()),
    fieldErrors: { [HttpStatusCode.Conflict]: [this.moduleForm.controls.code, 'duplicate'] },
    backTo: MODULES,
  });

  protected readonly nameOf = ({ code, title }: Course) => codedTitle(code, title);
  protected readonly searchCourses = (text: string): Observable<Course[]> =>
    this.learningApi.searchManagementLearningCourseUsingGET(text, 0, APP_CONSTANTS.pageSize);

  private readonly creation = learningCreation(
    (module: Unsaved<LearningModuleDTO>) => this.learningApi.createLearningModuleUsingPOST(module),
    (moduleTitle, order) =>
      this.learningApi.named.getManagementLearningModuleListUsingGET({ moduleTitle, ...order }),
  );

  constructor() {
    fillWith(this.module, module => this.fill(module));
  }

  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }

  private fill(module?: LearningModuleDTO): void {
    if (this.moduleForm.controls.audience.pristine) {
      this.inherited.set(inheritedIn(module?.targets));
    }
    fillUnchanged(this.moduleForm, {
      ...this.basics.valueOf(module),
      code: module?.code,
      courseDTO: module?.courseDTO,
      trainer: module?.trainer,
      audience: toAudience(module?.targets, this.inherited()),
    });
  }

  /** A module is sent whole, on top of what a colleague has changed meanwhile. */
  private async send(): Promise<unknown> {
    const opened = this.module();
    if (opened) {
      this.fill(await firstValueFrom(this.learningApi.getManagementLearningModuleDetailUsingGET(opened.id)));
    }
    const basics = await firstValueFrom(this.basics.toRecord());
    const { code, courseDTO, trainer, audience } = this.moduleForm.getRawValue();
    const record = {
      ...basics,
      code,
      courseDTO: courseDTO ?? undefined,
      trainer: trainer ?? undefined,
      targets: toTargets(audience, this.inherited()),
    };
    const module = opened ?? (await this.creation.findSent());
    return module
      ? firstValueFrom(this.learningApi.updateLearningModuleUsingPUT(module.id, record))
      : this.creation.create(record);
  }
}
