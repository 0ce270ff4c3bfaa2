import { CdkTrapFocus } from '@angular/cdk/a11y';
import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  TemplateRef,
  contentChild,
  input,
  output,
  signal,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** One choice of the filter: a pill that tells what is chosen, and the box in which one chooses, a sheet on phones. */
@Component({
  selector: 'trelva-news-filter-choice',
  imports: [
    CdkConnectedOverlay,
    CdkOverlayOrigin,
    CdkTrapFocus,
    MatIconButton,
    NgTemplateOutlet,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './news-filter-choice.component.html',
  styleUrl: './news-filter-choice.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterChoiceComponent {
  /** Translation keys: of the box's title, and of the pill's text before what is chosen. */
  readonly title = input.required<string>();
  readonly label = input.required<string>();
  /** What is chosen; without it the pill shows the title. */
  readonly value = input('');

  readonly removed = output();
  readonly closed = output();

  protected readonly box = contentChild.required<TemplateRef<unknown>>('box');
  protected readonly isLarge = isLargeScreen();
  protected readonly isOpen = signal(false);

  close(): void {
    if (this.isOpen()) {
      this.isOpen.set(false);
      this.closed.emit();
    }
  }
}
