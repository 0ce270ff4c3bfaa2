import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ItemPublicDTO } from '@app/api/model/item-public-dto';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MediaPreviewComponent } from '../media/media-preview.component';
import { PhoneFrameComponent } from './phone-frame.component';

/** A question, roughly as a learner's phone shows it. */
@Component({
  selector: 'trelva-item-4opt-phone-preview',
  imports: [
    LoadingSpinnerComponent,
    MediaPreviewComponent,
    PhoneFrameComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-phone-frame>
      <div class="scores"><trelva-svg-icon icon="timer--large" /></div>
      <p class="title question">{{ item().question }}</p>
      <div class="medium">
        @if (isSaving() && !item().image) {
          <trelva-loading-spinner hideText />
        } @else {
          <trelva-media-preview [media]="item().image" [temp]="mediaTemp()" />
        }
      </div>
      @for (option of item().options; track $index) {
        @if (option) {
          <p class="option">{{ option }}</p>
        }
      }
      <p class="action">{{ 'quiz_submit_question_answer' | translate }}</p>
    </trelva-phone-frame>
  `,
  styleUrl: './phone-preview.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Item4OptPhonePreviewComponent {
  readonly item = input.required<Pick<ItemPublicDTO, 'question' | 'options' | 'image'>>();
  /** A picture that is chosen and not yet uploaded. */
  readonly mediaTemp = input<File>();
  readonly isSaving = input(false);
}
