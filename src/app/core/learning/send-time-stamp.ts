import { Injector } from '@angular/core';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { formatISO } from 'date-fns';
import { Observable } from 'rxjs';

/** Apart from the tracker, so that only those who learn download the quiz client. */
export function sendTimeStamp(injector: Injector): Observable<unknown> {
  return injector.get(QuizLogicApiService).trackLearningUsingPOST({ zonedDateTime: formatISO(new Date()) });
}
