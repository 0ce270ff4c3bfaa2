import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatRadioModule } from '@angular/material/radio';
import { DeliveryMethod } from '@app/api/model/password-delivery-channels-dto';
import { TranslatePipe } from '@ngx-translate/core';

/** How login details are sent. The line above it, which says so, is the caller's. */
@Component({
  selector: 'trelva-delivery-choice',
  imports: [MatRadioModule, TranslatePipe],
  template: `
    <mat-radio-group
      class="in-row"
      [attr.aria-label]="'send_message_with_login_details_by' | translate"
      [disabled]="isDisabled()"
    >
      @for (method of methods(); track method) {
        <mat-radio-button [checked]="method === value()" [value]="method" (change)="chosen.emit(method)">
          {{ texts[method] | translate }}
        </mat-radio-button>
      }
    </mat-radio-group>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryChoiceComponent<Method extends DeliveryMethod | 'NONE'> {
  readonly methods = input.required<readonly Method[]>();
  readonly value = input<Method>();
  readonly isDisabled = input(false);

  readonly chosen = output<Method>();

  protected readonly texts = { EMAIL: 'Email', SMS: 'sms', NONE: 'do_not_send_a_message' };
}
