import { AbstractControl } from '@angular/forms';
import { MediaApiService } from '@app/api/media/media-api.service';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { TextKey } from '@app/core/language/text-key';
import { Observable } from 'rxjs';

export type EditedContent = Partial<AppPublicDTO>;

/** One page of the editor, which saves its own part of the content. */
export interface EditorStep {
  label: TextKey;
  form: AbstractControl;
  /** Leaves alone what the user has changed. */
  fill(content: EditedContent): void;
  /** Takes the failure of what the step has sent, and passes it on. */
  fail?: (failure: unknown) => never;
  /** Marks what is looked at only when the step is saved. */
  check?(): void;
  /** What the step sends, once its new files are uploaded. */
  body(stored: EditedContent, media: MediaApiService): Observable<EditedContent>;
}

/** A field that a record lacks keeps what it holds. */
export function presentFields<Fields extends object>(fields: Fields): Partial<Fields> {
  return Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== undefined),
  ) as Partial<Fields>;
}
