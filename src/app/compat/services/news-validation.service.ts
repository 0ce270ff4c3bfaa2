import { Injectable } from '@angular/core';
import { FormGroupDirective } from '@angular/forms';

@Injectable({ providedIn: 'root' })
export class NewsValidation {
  /** A field shows its error once it was changed or its form was sent. */
  hasError({ form, submitted }: Pick<FormGroupDirective, 'form' | 'submitted'>, field: string): boolean {
    const control = form.get(field);
    return !!control?.invalid && (control.dirty || submitted);
  }
}
