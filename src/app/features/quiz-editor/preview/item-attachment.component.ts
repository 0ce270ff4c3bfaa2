import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { TranslatePipe } from '@ngx-translate/core';

/** All that is written on a page with a medium. */
@Component({
  selector: 'trelva-item-attachment',
  imports: [TranslatePipe],
  template: `
    <dl>
      <div>
        <dt class="details">{{ 'title' | translate }}</dt>
        <dd>{{ item().title || '–' }}</dd>
      </div>
      <div>
        <dt class="details">{{ 'details' | translate }}</dt>
        <dd>{{ item().details || '–' }}</dd>
      </div>
      <div>
        <dt class="details">{{ 'Media' | translate }}</dt>
        <dd>{{ item().attachment?.name ?? item().attachment?.url }}</dd>
      </div>
    </dl>
  `,
  styleUrl: './item-summary.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemAttachmentComponent {
  readonly item = input.required<ItemPublicDTO>();
}
