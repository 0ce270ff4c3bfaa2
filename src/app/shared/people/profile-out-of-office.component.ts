import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';

/** Tells from when to when somebody is away. */
@Component({
  selector: 'trelva-profile-out-of-office',
  imports: [AsyncPipe, NgxDatePipe, TranslatePipe],
  // Both days are stored as midnight in UTC; read there, they are the chosen ones in every time zone.
  template: `
    <div class="row">
      <span class="tag warning">{{ 'out_of_office' | translate }}</span>
      <strong>
        {{ startDate() | ngxDate: 'mediumDate' : 'GMT' | async }} -
        {{ endDate() | ngxDate: 'mediumDate' : 'GMT' | async }}
      </strong>
    </div>
    @if (message(); as message) {
      <p>{{ message }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      font: var(--mat-sys-body-small);
    }

    .row {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 8px;
    }

    strong {
      font-weight: 600;
    }

    p {
      margin-block-start: 8px;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileOutOfOfficeComponent {
  readonly startDate = input<string | null>();
  readonly endDate = input<string | null>();
  readonly message = input<string | null>();
}
