import { Directive, ElementRef, inject, input } from '@angular/core';
import { gallerySlides } from '@app/shared/chat/message-content/gallery-slides';
import { standInForGalleryLinks } from '@app/shared/media/media-gallery/open-gallery-links';
import { ConversationRow, attachmentsShown } from '../data/conversation-rows';
import { Gap } from '../data/row-window';

/** Stands for messages far from the screen: it takes their room, and knows their pictures for the gallery. */
@Directive({
  selector: '[trelvaMessagesGap]',
  host: { class: 'gap', 'data-gallery': 'chat', '[style.height.px]': 'gap().height' },
})
export class MessagesGapDirective {
  readonly gap = input.required<Gap<ConversationRow>>({ alias: 'trelvaMessagesGap' });

  constructor() {
    standInForGalleryLinks(inject<ElementRef<Element>>(ElementRef).nativeElement, () =>
      this.gap().rows.flatMap(attachmentsShown).flatMap(gallerySlides),
    );
  }
}
