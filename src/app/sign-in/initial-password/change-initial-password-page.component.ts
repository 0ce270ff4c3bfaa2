/*
 * Shows the form for replacing an initial password and decides where to go afterwards. The form,
 * its checks and the saving live in `InitialPasswordChange`, which this page provides for itself,
 * so each visit starts with a fresh one. The constructor passes on the password of the preceding
 * sign-in, if there is one, and `onSubmit` moves on only when `save` yields true.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { RedirectHandlerService } from '@app/core/session/redirect-handler.service';
import { selectShowTermsOfUse } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthPageComponent } from '../auth-page/auth-page.component';
import { ChangePasswordFormComponent } from '@app/shared/forms/password/change-password-form.component';
import { InitialPasswordChange } from './initial-password-change';

/** Where a user with an initial password has to choose an own one. */
@Component({
  selector: 'trelva-change-initial-password-page',
  imports: [AuthPageComponent, ChangePasswordFormComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <trelva-auth-page heading="change_password">
      <form [formGroup]="change.form" (ngSubmit)="onSubmit()">
        <p>{{ 'Please change your initial password' | translate }}</p>
        <trelva-change-password-form
          [parentForm]="change.form"
          [passwordStatus]="change.passwordStatus()"
          [isLoading]="change.isLoading()"
        />
        <button
          class="main-action"
          [disabled]="change.form.invalid || !change.passwordStatus().isValid || change.isLoading()"
        >
          {{ 'change_password' | translate }}
        </button>
      </form>
    </trelva-auth-page>
  `,
  providers: [InitialPasswordChange],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeInitialPasswordPageComponent {
  private readonly redirectHandler = inject(RedirectHandlerService);
  private readonly showTermsOfUse = inject(Store).selectSignal(selectShowTermsOfUse);

  protected readonly change = inject(InitialPasswordChange);

  constructor() {
    // `currentNavigation()` has a value only while the navigation runs, so it is read here and not
    // later. The router does not keep `info` in the browser's history: after a reload there is no
    // password to take over.
    const handedOver = inject(Router).currentNavigation()?.extras.info as { password?: string } | undefined;
    this.change.useOldPassword(handedOver?.password);
  }

  protected async onSubmit(): Promise<void> {
    // On false the page stays as it is; `save` has already told the user and unlocked the form.
    if (await this.change.save()) {
      void this.redirectHandler.navigateTo({ path: this.showTermsOfUse() ? '/login/terms-of-use' : '/home' });
    }
  }
}
