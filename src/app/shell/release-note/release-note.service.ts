import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';

/** Reads the note that is shipped with the client. */
@Injectable()
export class ReleaseNoteService {
  private readonly http = inject(HttpClient);

  /** The note as HTML, with a section for each language. */
  getReleaseNote(): Observable<string> {
    return this.http.get('assets/release-note/release-note.html', { responseType: 'text' });
  }
}
