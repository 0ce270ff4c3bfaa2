import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  InjectionToken,
  afterRenderEffect,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { LoadingFailedComponent } from '@app/shared/feedback/loading-failed.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';

export type ReportRecord = Pick<LoadedRecord<unknown>, 'hasFailed' | 'isLoading' | 'reload' | 'value'> &
  Partial<Pick<LoadedRecord<unknown>, 'isUnavailable'>>;

/** What the page does when the server refuses some of its figures. */
export const WHEN_REFUSED = new InjectionToken<() => void>('WHEN_REFUSED');

/** Stands where the figures of a report will be: they are on their way, have failed, or there are none. */
@Component({
  selector: 'trelva-report-state',
  imports: [EmptyViewComponent, LoadingFailedComponent, LoadingSpinnerComponent, TranslatePipe],
  template: `
    @let hasValue = record().value() !== undefined;
    @if (record().hasFailed()) {
      <trelva-loading-failed
        message="server_error"
        [isBesideContent]="hasValue"
        (retry)="record().reload()"
      />
    } @else if (record().isLoading() && !hasValue) {
      <trelva-loading-spinner hideText />
    } @else if (hasValue && isEmpty()) {
      <trelva-empty-view
        role="status"
        icon="illus-paper-loupe--xlgst"
        caption="No data to show with these filtering settings."
        paddingY="none"
      />
      @if (emptyHint(); as hint) {
        <p class="details">{{ hint | translate }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      align-content: center;
      box-sizing: border-box;
      min-height: var(--report-state-height, 0);
      padding: 48px 0;
      text-align: center;
    }

    :host:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportStateComponent {
  readonly record = input.required<ReportRecord>();
  readonly isEmpty = input(false);
  /** What may be the reason that there is nothing. */
  readonly emptyHint = input<TextKey>();

  constructor() {
    const whenRefused = inject(WHEN_REFUSED, { optional: true });
    effect(() => {
      if (whenRefused && this.record().isUnavailable?.()) {
        untracked(whenRefused);
      }
    });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Another page is asked for below the rows, and its failure stands above them.
    afterRenderEffect(() => {
      if (this.record().hasFailed() && this.record().value() !== undefined) {
        host.scrollIntoView({ block: 'nearest' });
      }
    });
  }
}
