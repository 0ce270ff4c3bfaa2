/*
 * Chooses the caption for an empty conversation area by the number of channels: one text asks to
 * select a channel, the other to create the first.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';

/** Stands in the conversation's place while no channel is open. */
@Component({
  selector: 'trelva-chat-empty-view',
  imports: [EmptyViewComponent],
  template: `
    <trelva-empty-view
      icon="chat-empty-view.svg"
      iconClass="svg-icon--xlargest"
      paddingY="none"
      [caption]="caption()"
    />
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatEmptyViewComponent {
  /** None while it isn't known. */
  readonly numberOfChannels = input<number>();

  protected readonly caption = computed(() => {
    const count = this.numberOfChannels();
    // Compared with undefined, as zero is a known count: 0 gives
    // 'chat_create_and_start_messaging', 3 gives 'chat_no_channel_selected', and undefined gives
    // no caption.
    if (count === undefined) {
      return undefined;
    }
    return count ? 'chat_no_channel_selected' : 'chat_create_and_start_messaging';
  });
}
