import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, debounceTime } from 'rxjs';
import { remembered } from '../filters/remembered';
import { ReportFilterComponent } from '../filters/report-filter.component';

const TYPING_PAUSE = 300;

/** The reports that have a minimum share it. */
export const rememberedMinimum = () => remembered<number | undefined>('filters.minAnswers', 1);

/** How many answers a quiz needs to be listed. An empty field, or less than 1, is no minimum. */
@Component({
  selector: 'trelva-min-answers',
  imports: [MatInputModule, ReportFilterComponent, TranslatePipe],
  template: `
    <trelva-report-filter label="Minimum № of answers:">
      <mat-form-field>
        <input
          #field
          matInput
          type="number"
          min="1"
          inputmode="numeric"
          [attr.value]="minimum()"
          [attr.aria-label]="'Minimum № of answers:' | translate"
          (input)="typed.next(field)"
          (change)="settle(field)"
        />
      </mat-form-field>
    </trelva-report-filter>
  `,
  styles: 'mat-form-field { display: flex; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MinAnswersComponent {
  readonly minimum = model<number>();

  protected readonly typed = new Subject<HTMLInputElement>();

  constructor() {
    this.typed.pipe(debounceTime(TYPING_PAUSE), takeUntilDestroyed()).subscribe(field => this.apply(field));
  }

  /** What is typed counts once it is a whole number. */
  protected apply({ validity, valueAsNumber }: HTMLInputElement): void {
    if (!validity.badInput && !(valueAsNumber % 1)) {
      this.minimum.set(valueAsNumber >= 1 ? valueAsNumber : undefined);
    }
  }

  /** With Enter, or when the field is left, a fraction is rounded up, and the field says what counts. */
  protected settle(field: HTMLInputElement): void {
    if (field.valueAsNumber % 1) {
      field.valueAsNumber = Math.ceil(field.valueAsNumber);
    }
    this.apply(field);
    field.value = String(this.minimum() ?? '');
  }
}
