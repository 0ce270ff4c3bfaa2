/*
 * Runs a small user form through the shared form page, with a simulated server behind it.
 * Submitting calls save, which answers after a delay with either success or a duplicate email
 * error. The page object ties that error code to the email control, and the error texts in the
 * template turn the resulting error key into a sentence.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { delay, of, switchMap, throwError } from 'rxjs';
import { DatePickerComponent } from '@app/shared/pickers/date-picker/date-picker.component';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { plainText } from '@app/core/language/text-key';

@Component({
  selector: 'trelva-form-page-showcase',
  imports: [DatePickerComponent, FormPageComponent, FormSimpleInputComponent],
  template: `
    @let fields = form.controls;
    <trelva-form-page titleText="Create user" submitText="Create" [page]="page">
      <trelva-form-simple-input
        labelText="First name"
        showAsterisk
        [inputField]="fields.firstName"
        [errorTexts]="{ required: 'field_required' }"
      />
      <trelva-date-picker labelText="Date of birth" [inputDate]="fields.dateOfBirth" />
      <trelva-form-simple-input
        class="wide"
        labelText="Email (the server knows every address but yours)"
        [inputField]="fields.email"
        [errorTexts]="emailErrors"
      />
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FormPageShowcase {
  protected readonly form = new FormGroup({
    firstName: new FormControl('Sofia', Validators.required),
    dateOfBirth: new FormControl<Date | null>(null),
    email: new FormControl('sofia@harbourandpine.example', Validators.email),
  });
  /**
   * The key email is the one Validators.email sets, while duplicate must match the key named in
   * fieldErrors below.
   */
  protected readonly emailErrors = { email: 'Email is invalid', duplicate: 'The email is already in use' };
  /**
   * Must stay below form, because this.form is read while the object is being built.
   */
  protected readonly page = new FormPage({
    form: this.form,
    save: () =>
      of(this.form.value).pipe(
        delay(800),
        switchMap(({ email }) =>
          email?.startsWith('my')
            ? of('saved')
            : throwError(
                () => new HttpErrorResponse({ status: 400, error: { errorCode: 'EMAIL_ALREADY_EXISTS' } }),
              ),
        ),
      ),
    success: plainText('Saved'),
    fieldErrors: { EMAIL_ALREADY_EXISTS: [this.form.controls.email, 'duplicate'] },
  });
}
