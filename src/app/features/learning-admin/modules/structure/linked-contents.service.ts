import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LinkedContentDTO } from '@app/api/model/linked-content-dto';
import { OrderSender } from '@app/shared/lists/reorder/order-sender';
import { Observable, switchMap } from 'rxjs';
import { RefreshContentsService } from './refresh-contents.service';

/** A list of contents: a section's, or without one the module's own. */
export interface ContentHolder {
  moduleId: number;
  sectionId?: number;
}

/** The server has each operation on such a list twice. */
@Injectable({ providedIn: 'root' })
export class LinkedContentsService {
  private readonly api = inject(LearningApiService);
  private readonly injector = inject(Injector);
  private readonly refresh = inject(RefreshContentsService);
  /** An order may still be on its way when its list has been closed and opened again. */
  private readonly orders = new Map<string, OrderSender>();

  load(holder: ContentHolder): Observable<LinkedContentDTO[]> {
    const { moduleId, sectionId } = holder;
    return this.afterOrder(holder, () =>
      sectionId === undefined
        ? this.api.getManagementLearningModuleQuizzesUsingGET(moduleId)
        : this.api.getManagementLearningSectionQuizzesUsingGET(moduleId, sectionId),
    );
  }

  link(holder: ContentHolder, appId: number): Observable<unknown> {
    const { moduleId, sectionId } = holder;
    return this.afterOrder(holder, () =>
      sectionId === undefined
        ? this.api.linkQuizzesToModuleUsingPOST(moduleId, [appId])
        : this.api.linkQuizzesToSectionUsingPOST(moduleId, sectionId, [appId]),
    );
  }

  unlink(holder: ContentHolder, appId: number): Observable<unknown> {
    const { moduleId, sectionId } = holder;
    return this.afterOrder(holder, () =>
      sectionId === undefined
        ? this.api.unlinkQuizFromModuleUsingDELETE(moduleId, appId)
        : this.api.unlinkQuizFromSectionUsingDELETE(moduleId, sectionId, appId),
    );
  }

  sendOrder(holder: ContentHolder, appIds: number[]): void {
    const { moduleId, sectionId } = holder;
    this.orderOf(holder).send(
      sectionId === undefined
        ? this.api.updateLearningModulesQuizzesSequenceUsingPUT(moduleId, appIds)
        : this.api.updateLearningSectionQuizzesOrderUsingPUT(moduleId, sectionId, appIds),
    );
  }

  /** An order that is still on its way names the contents from before, and isn't in the server's list yet. */
  private afterOrder<Answer>(holder: ContentHolder, request: () => Observable<Answer>): Observable<Answer> {
    return this.orderOf(holder).sent$.pipe(switchMap(request));
  }

  private orderOf({ moduleId, sectionId }: ContentHolder): OrderSender {
    const key = `${moduleId} ${sectionId}`;
    const order =
      this.orders.get(key) ??
      runInInjectionContext(this.injector, () => new OrderSender(() => this.refresh.refreshContents()));
    this.orders.set(key, order);
    return order;
  }
}
