/*
 * Shows one of two messages with a picture, depending on whether a filter is on. With a filter it
 * also offers a button to reset it, but the button only emits an event: the parent has to clear
 * the filter and then lower `isFilterEnabled`.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in place of the posts when there are none, or none that the filter lets through. */
@Component({
  selector: 'trelva-news-empty-container',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    @if (isFilterEnabled()) {
      <trelva-svg-icon icon="illus-paper-loupe--xlgst.svg" size="largest" />
      <p>{{ 'No results found' | translate }}</p>
      <button matButton="outlined" type="button" (click)="resetFilter.emit()">
        {{ 'reset_filters' | translate }}
      </button>
    } @else {
      <trelva-svg-icon icon="illus-doc--xlgst.svg" size="largest" />
      <p>{{ 'empty_newsfeed' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 16px;
      padding-block: 48px;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsEmptyContainerComponent {
  /**
   * The transform lets the bare attribute in a template count as true.
   */
  readonly isFilterEnabled = input(false, { transform: booleanAttribute });
  /**
   * Carries no value; it can fire only while `isFilterEnabled` is true, as the button exists only
   * then.
   */
  readonly resetFilter = output();
}
