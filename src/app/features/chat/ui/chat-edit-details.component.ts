/*
 * Builds the form for a chat's title and logo, and shows the fields for both. The form is made by
 * createDetailsForm outside the component and handed in, so the values stay with whoever made it.
 * Validity flows back from the title's control into the template through a signal.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import {
  UploadLogoComponent,
  createLogoForm,
  toLogoValue,
} from '@app/shared/files/upload-logo/upload-logo.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Without an argument the title is empty and toLogoValue gets undefined, as for a chat that is yet
 * to be made.
 */
export function createDetailsForm({ channelName = '', logo }: Partial<ChatChannelDTO> = {}) {
  const logoDTO = createLogoForm();
  logoDTO.setValue(toLogoValue(logo));
  // The title has no validator here, so an empty one is valid until a caller adds one. A reset()
  // sets it to null, not to the first title.
  return new FormGroup({ title: new FormControl(channelName), logoDTO });
}

/** The logo and title of a group or team chat, in the dialogs that make and change one. */
@Component({
  selector: 'trelva-chat-edit-details',
  imports: [FormSimpleInputComponent, TranslatePipe, UploadLogoComponent],
  template: `
    <div class="logo" role="group" [attr.aria-label]="'channel_logo' | translate">
      <h4 aria-hidden="true">{{ 'channel_logo' | translate }}</h4>
      <trelva-upload-logo
        buttonText="change_image"
        defaultIcon="team--medium"
        [isDisabled]="isDisabled()"
        [logoForm]="parentForm().controls.logoDTO"
      />
    </div>
    <trelva-form-simple-input
      labelText="Chat_title"
      placeholder="create_chat_title"
      [errorConditions]="[{ condition: !!isInvalid(), message: 'field_required' }]"
      [inputField]="parentForm().controls.title"
      [isInvalid]="!!isInvalid()"
      [showAsterisk]="isRequired()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 16px 32px;
    }

    .logo {
      display: grid;
      align-content: start;
      gap: 3px;
    }

    trelva-form-simple-input {
      flex: 1 1 260px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatEditDetailsComponent {
  readonly parentForm = input.required<ReturnType<typeof createDetailsForm>>();
  /**
   * Draws the asterisk only; what is refused depends on the control's validators.
   */
  readonly isRequired = input(false, { transform: booleanAttribute });
  /**
   * Goes to the logo, not to the title's field.
   */
  readonly isDisabled = input(false, { transform: booleanAttribute });

  /**
   * A control's validity is no signal itself, and under OnPush the template needs one to follow
   * it.
   */
  protected readonly isInvalid = controlSignal(this.parentForm, ({ controls }) => controls.title.invalid);
}
