import { Injectable, inject } from '@angular/core';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { LinkedContentDTO } from '@app/api/model/linked-content-dto';
import { Observable } from 'rxjs';

/** A list of contents: a section's, or without one the module's own. */
export interface ContentHolder {
  moduleId: number;
  sectionId?: number;
}

/** The server has each operation on such a list twice. */
@Injectable({ providedIn: 'root' })
export class LinkedContentsService {
  private readonly api = inject(LearningApiService);

  load({ moduleId, sectionId }: ContentHolder): Observable<LinkedContentDTO[]> {
    return sectionId === undefined
      ? this.api.getManagementLearningModuleQuizzesUsingGET(moduleId)
      : this.api.getManagementLearningSectionQuizzesUsingGET(moduleId, sectionId);
  }

  link({ moduleId, sectionId }: ContentHolder, appId: number): Observable<unknown> {
    return sectionId === undefined
      ? this.api.linkQuizzesToModuleUsingPOST(moduleId, [appId])
      : this.api.linkQuizzesToSectionUsingPOST(moduleId, sectionId, [appId]);
  }

  unlink({ moduleId, sectionId }: ContentHolder, appId: number): Observable<unknown> {
    return sectionId === undefined
      ? this.api.unlinkQuizFromModuleUsingDELETE(moduleId, appId)
      : this.api.unlinkQuizFromSectionUsingDELETE(moduleId, sectionId, appId);
  }

  order({ moduleId, sectionId }: ContentHolder, appIds: number[]): Observable<unknown> {
    return sectionId === undefined
      ? this.api.updateLearningModulesQuizzesSequenceUsingPUT(moduleId, appIds)
      : this.api.updateLearningSectionQuizzesOrderUsingPUT(moduleId, sectionId, appIds);
  }
}
