import { Injectable, inject } from '@angular/core';
import { CanDeactivate } from '@angular/router';
import { PendingWork } from '@app/core/events/pending-work';
import { Observable, filter, firstValueFrom, from, of, race, timer } from 'rxjs';
import { DialogService } from '../dialog/dialog.service';
import { DraftsService } from '@app/shared/forms/drafts.service';
import { injectOpenPages } from './open-pages';
import { UnsavedChangesDialogComponent } from './unsaved-changes-dialog.component';

/** A save that nobody answers holds no one on the page. */
const SAVING_TIME_MS = 10_000;

export interface PageWithForm {
  /** True while the page holds changes that are not saved. */
  isFormDirty(): boolean;
}

/** Asks before a page is left whose changes are not saved: `canDeactivate: [UnsavedChangesGuard]`. */
@Injectable({ providedIn: 'root' })
export class UnsavedChangesGuard implements CanDeactivate<PageWithForm> {
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly work = inject(PendingWork);
  private readonly openPages = injectOpenPages();
  private answer?: Promise<boolean>;

  canDeactivate(page: PageWithForm): Observable<boolean> {
    // Nobody can stay on a page of an account that is gone; its drafts wait for the next sign-in.
    if (!page.isFormDirty() || !this.drafts.isOwnerHere()) {
      return of(true);
    }
    return from(this.once(() => this.decide(page)));
  }

  /** Asks before something ends the open page that is no way to another one, such as signing out. */
  async mayEndPage(): Promise<boolean> {
    const form = this.openForm();
    return form ? firstValueFrom(this.canDeactivate(form)) : this.mayReload();
  }

  /** Asks before the page is another account's, when no form can hold it any more. Drafts stay with their writer. */
  async mayChangeOwner(): Promise<boolean> {
    return losesNothingByReload() || this.mayEndPage();
  }

  /** Asks about all that the browser would ask about, such as an upload. A form does so when its page is left. */
  async mayReload(): Promise<boolean> {
    return (
      !!this.openForm() ||
      losesNothingByReload() ||
      (await this.once(async () => !!(await this.dialogs.open(UnsavedChangesDialogComponent))))
    );
  }

  private openForm(): PageWithForm | undefined {
    const isDirty = (page: Partial<PageWithForm>): page is PageWithForm => !!page.isFormDirty?.();
    return this.openPages().find(isDirty);
  }

  /** A second attempt while the question is open waits for the same answer. */
  private once(ask: () => Promise<boolean>): Promise<boolean> {
    return (this.answer ??= ask().finally(() => (this.answer = undefined)));
  }

  /** What is being saved is only lost when that fails, or when the user doesn't wait for it. */
  private async decide(page: PageWithForm): Promise<boolean> {
    // As a load, which shows that the click counts and isn't waited for itself.
    await firstValueFrom(this.work.track('load', race(this.work.ended(), timer(SAVING_TIME_MS))));
    if (!page.isFormDirty()) {
      return true;
    }
    // A save that ends well after all answers the question.
    const until = this.work.ended().pipe(filter(() => !page.isFormDirty()));
    const leaves = await this.dialogs.open(UnsavedChangesDialogComponent, { until });
    if (leaves && page.isFormDirty()) {
      this.work.abandonSaves();
    }
    return !!leaves || !page.isFormDirty();
  }
}

const losesNothingByReload = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
