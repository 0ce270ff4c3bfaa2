import { Injectable } from '@angular/core';
import { FormControl } from '@angular/forms';

/** The comments being written, by post: a text survives its card when the feed is loaded anew. */
@Injectable({ providedIn: 'root' })
export class CommentDraftsService {
  private readonly fields = new Map<number, FormControl<string>>();

  of(messageId: number): FormControl<string> {
    const field = this.fields.get(messageId) ?? new FormControl('', { nonNullable: true });
    this.fields.set(messageId, field);
    return field;
  }
}
