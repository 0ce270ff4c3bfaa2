import { Injectable, Injector, effect, inject } from '@angular/core';
import { CanDeactivate } from '@angular/router';
import { Observable, Subject, from, of } from 'rxjs';
import { DialogService } from '../dialog/dialog.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { UnsavedChangesDialogComponent } from './unsaved-changes-dialog.component';

export interface PageWithForm {
  /** True while the page holds changes that are not saved. */
  isFormDirty(): boolean;
}

/** Asks before a page is left whose changes are not saved: `canDeactivate: [UnsavedChangesGuard]`. */
@Injectable({ providedIn: 'root' })
export class UnsavedChangesGuard implements CanDeactivate<PageWithForm> {
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly injector = inject(Injector);
  private answer?: Promise<boolean>;

  canDeactivate(page: PageWithForm): Observable<boolean> {
    // Nobody can stay on a page of an account that is gone; its drafts wait for the next sign-in.
    if (!page.isFormDirty() || !this.drafts.isOwnerHere()) {
      return of(true);
    }
    // A second attempt while the question is open waits for the same answer.
    this.answer ??= this.ask(page).finally(() => (this.answer = undefined));
    return from(this.answer);
  }

  private async ask(page: PageWithForm): Promise<boolean> {
    // A save that was under way may end meanwhile, and with it the question.
    const saved = new Subject<void>();
    const watch = effect(() => page.isFormDirty() || saved.next(), { injector: this.injector });
    const leaves = await this.dialogs.open(UnsavedChangesDialogComponent, { until: saved });
    watch.destroy();
    return leaves ?? !page.isFormDirty();
  }
}
