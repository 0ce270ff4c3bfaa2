/*
 * Draws a card for each stream and passes the wishes to follow or leave it up to the parent. The
 * address is made of detailsPath and the stream's id, so '../details' and 7 give '../details/7',
 * and it serves both the link behind the card and the content above it. Nothing here calls the
 * server or changes the list.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { StreamDTO } from '@app/api/model/stream-dto';
import { StreamDetailsContentComponent } from './stream-details-content.component';

/** Streams to choose from. Each card leads to its stream's page. */
@Component({
  selector: 'trelva-stream-cards',
  imports: [RouterLink, StreamDetailsContentComponent],
  template: `
    @for (stream of streams(); track stream.id) {
      @let link = detailsPath() + '/' + stream.id;
      <article class="card linked-card" [attr.aria-label]="stream.title">
        <!-- Keyboards and screen readers have the same link among the buttons. -->
        <a class="main-link" tabindex="-1" aria-hidden="true" [routerLink]="link"></a>
        <trelva-stream-details-content
          [allowSubscribe]="allowSubscribe()"
          [detailsLink]="link"
          [stream]="stream"
          (subscribe)="subscribe.emit(stream)"
          (unsubscribe)="unsubscribe.emit(stream)"
        />
      </article>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }

    /* A click on what is only text reaches the link behind it. */
    trelva-stream-details-content {
      position: relative;
      pointer-events: none;

      ::ng-deep :is(a, button) {
        pointer-events: auto;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamCardsComponent {
  /**
   * Cards are tracked by id: a stream that comes again as a new object keeps its element, so ids
   * must be unique within the list.
   */
  readonly streams = input.required<readonly StreamDTO[]>();
  /** Where the streams' pages lie, seen from the page of the list. */
  readonly detailsPath = input.required<string>();
  readonly allowSubscribe = input(true);

  /**
   * The content emits no value of its own. The card adds its stream, so the parent knows which one
   * is meant.
   */
  readonly subscribe = output<StreamDTO>();
  readonly unsubscribe = output<StreamDTO>();
}
