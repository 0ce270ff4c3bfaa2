import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ParamMap } from '@angular/router';
import { AppPublicDTO } from '@app/api/model/app-public-dto';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { ConsoleGamesCreateComponent } from './wizard/console-games-create.component';
import { EditorRequest } from './wizard/game-data.service';

function requestIn(query: ParamMap): EditorRequest | undefined {
  const quizType = Object.values(AppPublicDTO.ContentTypeEnum).find(type => type === query.get('type'));
  const appId = parseInt(query.get('appId') ?? '', 10);
  const mode = query.get('mode');
  if (quizType && mode === 'create') {
    return { quizType };
  }
  return quizType && mode === 'edit' && appId > 0 ? { quizType, appId } : undefined;
}

/** The page of the quiz editor: `?mode=create&type=TRELVA`, or `?mode=edit&type=SBL&appId=7`. */
@Component({
  selector: 'trelva-console-games',
  imports: [ConsoleGamesCreateComponent, EmptyViewComponent],
  template: `
    <section class="page">
      <!-- Another address gets a wizard of its own. -->
      @for (request of requests(); track keyOf(request)) {
        <trelva-edit-game [request]="request" (gameFinishEdit)="leave()" />
      } @empty {
        <trelva-empty-view
          icon="illus-paper-loupe-question--xlg.svg"
          captionTitle="page_not_available_caption_title"
          caption="page_not_available_caption"
        />
      }
    </section>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsoleGamesComponent {
  private readonly goBack = injectGoBack();
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap, { requireSync: true });

  protected readonly requests = computed(() => [requestIn(this.query()) ?? []].flat(), {
    equal: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  protected readonly keyOf = ({ quizType, appId }: EditorRequest) => `${quizType} ${appId}`;

  protected leave(): void {
    this.goBack('/management/learners/content-library');
  }
}
